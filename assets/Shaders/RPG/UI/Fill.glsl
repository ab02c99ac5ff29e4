// A bar that is filled from the left up to "_Fill", from 0 to 1, with a bright front.
#include "Overlay"
#value float _Fill 1

#fragment
void main() {
  vec4 color = texture(_MainTex, vUv) * vColor;
  float left = _Fill - vElementUv.x, soft = max(fwidth(vElementUv.x), 0.0001);
  float front = _Fill < 1.0 ? clamp(1.0 - left * 40.0, 0.0, 1.0) : 0.0;
  oColor = vec4(color.rgb * (1.0 + 0.6 * front), color.a * clamp(left / soft, 0.0, 1.0));
}
