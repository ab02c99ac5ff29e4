// A sprite in its colour.
#include "Overlay"

#fragment
void main() { oColor = texture(_MainTex, vUv) * vColor; }
