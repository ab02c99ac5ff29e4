// The default UI shader: a tinted sprite.
#include "Overlay"

#fragment
void main() { oColor = texture(_MainTex, vUv) * vColor; }
