// From reckoned light to the colours of the screen.
#include "Screen"
#state pictures copy

#fragment
void main() { oColor = vec4(ToScreen(clamp(texture(_MainTex, vUv).rgb, 0.0, 1.0)), 1); }
