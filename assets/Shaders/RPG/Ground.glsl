// Soft ground, grown over or trodden bare. The second texture coordinate says how bare it is. In both pictures what is
// lighter stands higher, and of two that meet the higher one is seen: tufts and pebbles make the edge, not a line.
// Where it is FLOODED, shallow water stands on what is bare.
#value sampler2D _Grown white
#value sampler2D _Bare white
#value float _Size 4
#switch FLOODED
#state sampling isotropic
#define VERTEX_COLORS
#define DEFORMS
#include "Surface"
#include "Noise"

#vertex
out vec2 vLocalPosition;  // in the land, so that slabs lie along the walls of a dungeon that is turned
void Deform(inout vec3 position, inout vec3 normal, inout vec4 color) { vLocalPosition = aPosition.xz; }

#fragment
in vec2 vLocalPosition;

#ifdef FLOODED
// The bed below the water, a net of light that wanders over it, and the shine of the place on top.
vec3 Water(vec3 bed, vec3 position, float depth) {
  float wave = Noise(vec3(position.xz * 1.1, _SunDirection.w * 0.22));
  float net = 1.0 - smoothstep(0.0, 0.045, abs(wave - 0.5));
  vec3 deep = mix(bed * vec3(0.5, 0.72, 0.8), vec3(0.035, 0.09, 0.11), depth);
  return deep + vec3(0.035, 0.075, 0.08) * net * depth;
}
#endif

vec4 ShadeSurface(vec4 color, vec3 normal, vec3 light) {
  vec2 uv = vLocalPosition / _Size;
  // The pictures are read a little sharper than their distance asks for, since the camera looks down at a slant.
  vec3 grown = texture(_Grown, uv, -0.6).rgb, bare = texture(_Bare, uv, -0.6).rgb;
#ifdef FLOODED
  float depth = (vUv.y - 0.5) * 1.2 + 0.5 - grown.g;  // of the water, measured in brightness
  float rim = smoothstep(-0.06, 0.0, depth) * (1.0 - 0.6 * smoothstep(0.0, 0.1, depth));  // wet stone
  vec3 stone = ToLinear(grown);
  vec3 ground = mix(stone * (1.0 - 0.4 * rim), Water(stone, vPosition, clamp(depth * 2.2, 0.0, 0.85)),
                    smoothstep(-0.01, 0.02, depth));
#else
  float lead = (vUv.y - 0.5) * 1.6 + bare.g - grown.g;
  float share = smoothstep(-0.05, 0.05, lead);
  float edge = 1.0 - abs(clamp(lead * 4.0, -1.0, 1.0));  // earth is darker below the grass that hangs over it
  vec3 ground = ToLinear(mix(grown, bare * (1.0 - 0.22 * edge), share));
#endif
  return vec4(Lit(ground * color.rgb, light), 1);
}
