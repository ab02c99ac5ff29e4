// What is brighter than a threshold: it will glow.
#value float _Threshold 0.8
#include "Screen"

#fragment
void main() {
  vec3 light = min(texture(_MainTex, vUv).rgb, 16.0);  // no single point may flood the whole picture
  float highest = max(light.r, max(light.g, light.b));
  oColor = vec4(light * max(highest - _Threshold, 0.0) / max(highest, 0.0001), 1);
}
