// A picture as it is.
#include "Screen"
#state pictures copy

#fragment
void main() { oColor = texture(_MainTex, vUv); }
