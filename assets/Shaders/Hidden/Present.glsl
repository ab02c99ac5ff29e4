// From reckoned light to the colours of the screen.
#include "Screen"

#fragment
void main() { oColor = vec4(ToScreen(clamp(texture(_MainTex, vUv).rgb, 0.0, 1.0)), 1); }
