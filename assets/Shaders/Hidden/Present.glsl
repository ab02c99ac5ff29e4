// From reckoned light to the colours of the screen.
#include "Screen"
#include "Open"
#state pictures copy

#fragment
void main() {
  vec4 light = texture(_MainTex, vUv);
  oColor = Finished(vec4(ToScreen(clamp(light.rgb, 0.0, 1.0)), light.a));
}
