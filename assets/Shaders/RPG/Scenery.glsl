// What stands on the ground of a land, painted on its corners: houses, trees, fences. Where it comes between the camera
// and the hero, a round window with a faint rim opens in it, so that he is lost behind no roof and under no tree.
#value vec4 _PlayerPosition 0 0 0 1
#define PAINTED
#include "Surface"

#fragment
vec4 Finish(vec4 color, vec3 normal, vec3 light) {
  vec3 view = _PlayerPosition.xyz + vec3(0, 1, 0) - _CameraPosition.xyz, way = vPosition - _CameraPosition.xyz;
  float depth = dot(way, view) / dot(view, view);         // 1 where the hero stands
  float beside = distance(way / depth, view) - 1.6;       // from the rim, in metres where he stands
  bool covers = depth < 0.94 && _PlayerPosition.w < 1.0;  // w is 1 where there is no hero
  // What is nearly as high as the camera would stand right before it.
  if (covers && (beside < 0.0 || vPosition.y > _CameraPosition.y - 1.2)) discard;
  vec3 shade = Lit(color.rgb, light, vUv.x);
  return vec4(covers && beside < 0.03 ? mix(shade, vec3(1, 0.85, 0.6), 0.3) : shade, 1);
}
