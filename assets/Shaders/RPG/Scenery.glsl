// Vertex-coloured scenery: houses, trees, fences. Tall parts between the camera and the hero are cut away around him,
// so that the player can see him and whoever is near.
#define VERTEX_COLORS
#include "Surface"
#include "Hero"

#fragment
vec4 ShadeSurface(vec4 color, vec3 normal, vec3 light) {
  vec2 seen = SeenFromHero(vPosition);
  bool covers = HasHero() && seen.y < 0.94 && vPosition.y > _PlayerPosition.y + 2.6;
  // Screen-space noise dithers the edge of the cut-out.
  float share = fract(52.98 * fract(dot(gl_FragCoord.xy, vec2(0.0671, 0.00584))));
  // Geometry almost as high as the camera is cut too, since it would fill the view.
  if (covers && (seen.x < 1.4 + 0.3 * share || vPosition.y > _CameraPosition.y - 1.2)) discard;
  return vec4(Lit(color.rgb, light, vUv.x), 1);
}
