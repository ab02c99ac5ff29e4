// Bloom prefilter: keeps what is brighter than the threshold.
#value float _Threshold 0.8
#include "Screen"

#fragment
void main() {
  vec3 light = min(texture(_MainTex, vUv).rgb, 16.0);  // so that one very bright pixel cannot flood the image
  float highest = max(light.r, max(light.g, light.b));
  oColor = vec4(light * max(highest - _Threshold, 0.0) / max(highest, 0.0001), 1);
}
