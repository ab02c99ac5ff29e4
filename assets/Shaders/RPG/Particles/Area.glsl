// A circle on the ground: a rim of constant screen width, and a fill that fades towards the centre. The rim is soft, or
// sharp with "_Teeth" notches.
#state blend alpha
#state sides both
#value float _Teeth 0
#define ON_GROUND
#include "Particle"

#fragment
void main() {
  vec2 position = vUv * 2.0 - 1.0;
  float away = length(position), pixel = fwidth(away);
  float line = pixel * _Screen.y * 0.005;
  float beside = (away - 1.0) / line + 2.0;
  float edge = 1.0, rim = 0.8 * exp(-beside * beside);
  if (_Teeth > 0.0) {
    edge -= 0.1 * abs(fract(atan(position.y, position.x) * (_Teeth / 6.2831853)) * 2.0 - 1.0);
    rim = smoothstep(edge - line * 2.0, edge - line, away);
  }
  float inside = 1.0 - smoothstep(edge - pixel * 1.5, edge, away);
  float ground = 0.03 + 0.12 * away * away * away;
  oColor = vec4(ToLinear(min(vColor.rgb + 0.25 * rim, 1.0)), vColor.a * inside * mix(ground, 1.0, rim));
}
