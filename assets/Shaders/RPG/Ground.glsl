// Soft ground, grown over or trodden bare. The second texture coordinate says how bare it is. In both pictures what is
// lighter stands higher, and of two that meet the higher one is seen: tufts and pebbles make the edge, not a line.
#value sampler2D _Grown white
#value sampler2D _Bare white
#value float _Size 4
#state pictures ground
#define PAINTED
#define BENDS
#include "Surface"

#vertex
out vec2 vPlace;  // in the land, so that slabs lie along the walls of a dungeon that is turned
void Bend(inout vec3 position, inout vec3 normal, inout vec4 color) { vPlace = aPosition.xz; }

#fragment
in vec2 vPlace;
vec4 Finish(vec4 color, vec3 normal, vec3 light) {
  vec2 place = vPlace / _Size;
  // The pictures are read a little sharper than their distance asks for, since the camera looks down at a slant.
  vec3 grown = texture(_Grown, place, -0.6).rgb, bare = texture(_Bare, place, -0.6).rgb;
  float lead = (vUv.y - 0.5) * 1.6 + bare.g - grown.g;
  float share = smoothstep(-0.05, 0.05, lead);
  float edge = 1.0 - abs(clamp(lead * 4.0, -1.0, 1.0));  // earth is darker below the grass that hangs over it
  vec3 ground = mix(grown, bare * (1.0 - 0.22 * edge), share);
  return vec4(Lit(ToLinear(ground) * color.rgb, light), 1);
}
