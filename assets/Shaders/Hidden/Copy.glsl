// Copies a texture unchanged.
#include "Screen"
#state sampling copy

#fragment
void main() { oColor = texture(_MainTex, vUv); }
