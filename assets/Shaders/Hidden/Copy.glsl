// A picture as it is.
#include "Screen"

#fragment
void main() { oColor = texture(_MainTex, vUv); }
