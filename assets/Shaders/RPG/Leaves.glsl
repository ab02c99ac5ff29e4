// Things painted on their corners that hang over the ways. Where they come between the camera and the middle of the
// picture, where the hero is, they thin out.
#include "Surface"

#fragment
vec4 Finish(vec4 color, vec3 normal, vec3 light) {
  const mat4 thresholds = mat4(0, 8, 2, 10, 12, 4, 14, 6, 3, 11, 1, 9, 15, 7, 13, 5) / 16.0;
  vec2 aside = (gl_FragCoord.xy * _Screen.zw - 0.5) * vec2(_Screen.x * _Screen.w, 1);
  float cover = smoothstep(0.16, 0.34, length(aside)) + smoothstep(6.5, 7.5, distance(vPosition, _CameraPosition.xyz));
  ivec2 dot = ivec2(gl_FragCoord.xy) & 3;
  if (cover <= thresholds[dot.x][dot.y]) discard;
  return vec4(color.rgb * light, 1);
}
