// A round shadow on the ground, softer towards its rim.
#state blend alpha
#state sides both
#define ON_GROUND
#include "Particle"

#fragment
void main() {
  vec2 position = vUv * 2.0 - 1.0;
  float inside = max(1.0 - dot(position, position), 0.0);
  oColor = vec4(0, 0, 0, 0.75 * inside * smoothstep(0.0, 0.6, inside));
}
