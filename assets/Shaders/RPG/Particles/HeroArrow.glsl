// An arrow that points down at the hero, outlined in black and drawn without a depth test.
#state blend alpha
#state depth none
#state sides both
#include "Particle"

#fragment
void main() {
  vec2 position = vUv * 2.0 - 1.0;
  float pixel = fwidth(position.y);
  float outside = max(0.8 * abs(position.x) - 0.45 * (position.y + 0.75), position.y - 0.45);
  float gold = 1.0 - smoothstep(-pixel, pixel, outside);
  float edge = 1.0 - smoothstep(-pixel, pixel, outside - 0.12);
  oColor = vec4(ToLinear(vColor.rgb) * gold, vColor.a * max(gold, 0.6 * edge));
}
