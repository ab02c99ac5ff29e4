// A circle on the ground that is as sharp at any size: a rim, and a floor that fades towards the middle. "_Teeth" notch
// the rim.
#state blend alpha
#state sides both
#value float _Teeth 0
#define LYING
#include "Particle"

#fragment
void main() {
  vec2 place = vUv * 2.0 - 1.0;
  float away = length(place), pixel = fwidth(away);
  float tooth = abs(fract(atan(place.y, place.x) * (_Teeth / 6.2831853)) * 2.0 - 1.0);
  float edge = 1.0 - (_Teeth > 0.0 ? tooth * 0.1 : 0.0);
  float line = pixel * _Screen.y * 0.005;  // as thick on the screen wherever it lies
  float inside = 1.0 - smoothstep(edge - pixel * 1.5, edge, away);
  float rim = smoothstep(edge - line * 2.0, edge - line, away);
  float ground = 0.03 + 0.12 * away * away * away;
  oColor = vec4(ToLinear(min(vColor.rgb + 0.25 * rim, 1.0)), vColor.a * inside * mix(ground, 1.0, rim));
}
