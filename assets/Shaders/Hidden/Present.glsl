// Converts linear colour to sRGB for display.
#include "Screen"
#include "ResolveAlpha"
#state sampling copy

#fragment
void main() {
  vec4 light = texture(_MainTex, vUv);
  oColor = ResolveAlpha(vec4(ToSrgb(clamp(light.rgb, 0.0, 1.0)), light.a));
}
