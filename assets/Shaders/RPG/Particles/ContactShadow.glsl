// A round shadow on the ground, softer towards its rim.
#state blend alpha
#state sides both
#define LYING
#include "Particle"

#fragment
void main() {
  vec2 place = vUv * 2.0 - 1.0;
  float inside = max(1.0 - dot(place, place), 0.0);
  oColor = vec4(0, 0, 0, 0.75 * inside * smoothstep(0.0, 0.6, inside));
}
