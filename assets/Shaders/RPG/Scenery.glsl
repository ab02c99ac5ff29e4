// What stands on the ground of a land, painted on its corners: houses, trees, fences. Where it comes between the camera
// and the hero, it thins out around him like smoke, so that he is lost behind no roof and under no tree.
#value vec4 _PlayerPosition 0 0 0 1
#define PAINTED
#include "Surface"

#fragment
vec4 Finish(vec4 color, vec3 normal, vec3 light) {
  vec3 view = _PlayerPosition.xyz + vec3(0, 1, 0) - _CameraPosition.xyz, way = vPosition - _CameraPosition.xyz;
  float depth = dot(way, view) / dot(view, view);         // 1 where the hero stands
  float beside = distance(way / depth, view) - 1.2;       // from the open middle, in metres where he stands
  bool covers = depth < 0.94 && _PlayerPosition.w < 1.0;  // w is 1 where there is no hero
  // Some points stay and some go, ever more of them towards him, evenly spread over the picture.
  float share = fract(52.98 * fract(dot(gl_FragCoord.xy, vec2(0.0671, 0.00584))));
  // What is nearly as high as the camera would stand right before it.
  if (covers && (beside < 0.7 * share || vPosition.y > _CameraPosition.y - 1.2)) discard;
  return vec4(Lit(color.rgb, light, vUv.x), 1);
}
