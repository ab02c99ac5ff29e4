// A ring on the ground with four spikes, outlined in black to be visible on any floor.
#state blend alpha
#state sides both
#define ON_GROUND
#include "Particle"

#fragment
void main() {
  vec2 position = vUv * 2.0 - 1.0, side = abs(position);
  float away = length(position), pixel = fwidth(away);
  float ring = abs(away - 0.72) - 0.04;
  float ahead = max(side.x, side.y), beside = min(side.x, side.y);
  float point = max(0.72 - ahead, 0.8 * (beside - 0.8 * (0.94 - ahead)));
  float outside = min(ring, point);
  float gold = 1.0 - smoothstep(-pixel, pixel, outside);
  float edge = 1.0 - smoothstep(-pixel, pixel, outside - 0.04);
  oColor = vec4(ToLinear(vColor.rgb) * gold, vColor.a * max(gold, 0.5 * edge));
}
