// The rock around a dungeon. It fades to black with distance from the hero.
#value sampler2D _Rock white
#value float _Size 8
#define VERTEX_COLORS
#define VERTEX_LIT
#include "Surface"
#include "Hero"

#fragment
vec4 ShadeSurface(vec4 color, vec3 normal, vec3 light) {
  float away = distance(vPosition.xz, _PlayerPosition.xz);
  vec3 rock = ToLinear(texture(_Rock, vPosition.xz / _Size).rgb);
  return vec4(Lit(rock * color.rgb, light) * (0.6 * exp(-0.09 * away)), 1);
}
