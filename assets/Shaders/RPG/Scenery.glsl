// What stands on the ground of a land, painted on its corners: houses, trees, fences. Where something high comes between
// the camera and the hero, it thins out around him like smoke, so that the player sees where he stands and who is near.
#define VERTEX_COLORS
#include "Surface"
#include "Hero"

#fragment
vec4 ShadeSurface(vec4 color, vec3 normal, vec3 light) {
  vec2 seen = SeenFromHero(vPosition);
  bool covers = HasHero() && seen.y < 0.94 && vPosition.y > _PlayerPosition.y + 2.6;
  // Some points stay and some go, ever more of them towards him, evenly spread over the picture.
  float share = fract(52.98 * fract(dot(gl_FragCoord.xy, vec2(0.0671, 0.00584))));
  // What is nearly as high as the camera would stand right before it.
  if (covers && (seen.x < 1.4 + 0.3 * share || vPosition.y > _CameraPosition.y - 1.2)) discard;
  return vec4(Lit(color.rgb, light, vUv.x), 1);
}
