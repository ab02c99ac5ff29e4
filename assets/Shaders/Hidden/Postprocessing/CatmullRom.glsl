// Separable Catmull-Rom upscale: pass 0 is horizontal, pass 1 vertical.
#include "Screen"
#include "ResolveAlpha"

#fragment
void main() {
  vec2 direction = PASS == 0 ? vec2(1, 0) : vec2(0, 1), size = vec2(textureSize(_MainTex, 0));
  float position = dot(vUv * size, direction) - 0.5, f = fract(position);
  vec4 weights = vec4(f * (-0.5 + f * (1.0 - 0.5 * f)), 1.0 + f * f * (-2.5 + 1.5 * f),
                      f * (0.5 + f * (2.0 - 1.5 * f)), f * f * (-0.5 + 0.5 * f));
  vec4 sum = vec4(0);
  for (int i = 0; i < 4; i++) {
    float tap = floor(position) + float(i) - 0.5;
    sum += weights[i] * texture(_MainTex, mix(vUv, vec2(tap) / size, direction));
  }
  sum = max(sum, 0.0);
  oColor = PASS == 0 ? sum : ResolveAlpha(sum);
}
