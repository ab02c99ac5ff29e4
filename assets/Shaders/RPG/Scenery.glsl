// What stands on the ground of a land, painted on its corners: houses, trees, fences. It thins out where it comes between
// the camera and the hero, so that he is lost behind no roof and under no tree.
#value vec4 _PlayerPosition 0 0 0 1
#define PAINTED
#include "Surface"

#fragment
vec4 Finish(vec4 color, vec3 normal, vec3 light) {
  const mat4 thresholds = mat4(0, 8, 2, 10, 12, 4, 14, 6, 3, 11, 1, 9, 15, 7, 13, 5) / 16.0;
  vec3 view = _PlayerPosition.xyz + vec3(0, 1, 0) - _CameraPosition.xyz, way = vPosition - _CameraPosition.xyz;
  float depth = dot(way, view) / dot(view, view);  // 1 where the hero stands
  float cover = smoothstep(0.9, 1.4, distance(way, view * depth)) + smoothstep(0.91, 0.96, depth);
  ivec2 cell = ivec2(gl_FragCoord.xy) & 3;
  if (cover + _PlayerPosition.w <= thresholds[cell.x][cell.y]) discard;  // w is 1 where there is no hero
  return vec4(color.rgb * mix(light, vec3(1.25), vUv.x), 1);
}
