// Dual filter blur, wide and cheap: pass 0 downsamples to half the size, pass 1 upsamples to twice the size.
#include "Screen"

#fragment
vec4 At(float x, float y) { return texture(_MainTex, vUv + vec2(x, y) / vec2(textureSize(_MainTex, 0))); }

void main() {
#if PASS == 0
  oColor = (At(0.0, 0.0) * 4.0 + At(1.0, 1.0) + At(-1.0, 1.0) + At(1.0, -1.0) + At(-1.0, -1.0)) / 8.0;
#else
  vec4 near = At(0.5, 0.5) + At(-0.5, 0.5) + At(0.5, -0.5) + At(-0.5, -0.5);
  oColor = (At(1.0, 0.0) + At(-1.0, 0.0) + At(0.0, 1.0) + At(0.0, -1.0) + 2.0 * near) / 12.0;
#endif
}
