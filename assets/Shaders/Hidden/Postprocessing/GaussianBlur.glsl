// Separable Gaussian blur with 7 or 35 taps: pass 0 is horizontal, pass 1 vertical.
#switch GAUSSIAN_7
#switch GAUSSIAN_35
#include "Screen"

#fragment
#ifdef GAUSSIAN_35
const int Radius = 17;
const float Sigma = 6.0;
#else
const int Radius = 3;
const float Sigma = 1.5;
#endif

void main() {
  vec2 step = (PASS == 0 ? vec2(1, 0) : vec2(0, 1)) / vec2(textureSize(_MainTex, 0));
  vec4 sum = vec4(0);
  float weights = 0.0;
  for (int i = -Radius; i <= Radius; i++) {
    float weight = exp(-float(i * i) / (2.0 * Sigma * Sigma));
    sum += texture(_MainTex, vUv + step * float(i)) * weight;
    weights += weight;
  }
  oColor = sum / weights;
}
