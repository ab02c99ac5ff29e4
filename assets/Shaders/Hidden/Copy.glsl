// A picture as it is.
#include "Screen"
#state sampling copy

#fragment
void main() { oColor = texture(_MainTex, vUv); }
