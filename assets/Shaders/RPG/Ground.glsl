// Terrain that blends an overgrown and a bare texture; the V coordinate says how bare it is. Brightness serves as
// height in both, and the higher texel wins, so that the border follows tufts and pebbles. With FLOODED, shallow water
// covers the bare parts.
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
out vec2 vLocalPosition;  // mesh space, so that slabs stay aligned with the walls of a rotated dungeon
void Deform(inout vec3 position, inout vec3 normal, inout vec4 color) { vLocalPosition = aPosition.xz; }

#fragment
in vec2 vLocalPosition;

#ifdef FLOODED
// The bed, tinted by depth, with moving caustics on it.
vec3 Water(vec3 bed, vec3 position, float depth) {
  float wave = Noise(vec3(position.xz * 1.1, _SunDirection.w * 0.22));
  float net = 1.0 - smoothstep(0.0, 0.045, abs(wave - 0.5));
  vec3 deep = mix(bed * vec3(0.5, 0.72, 0.8), vec3(0.035, 0.09, 0.11), depth);
  return deep + vec3(0.035, 0.075, 0.08) * net * depth;
}
#endif

vec4 ShadeSurface(vec4 color, vec3 normal, vec3 light) {
  vec2 uv = vLocalPosition / _Size;
  // A negative mipmap bias keeps the textures sharp, since the camera looks down at an angle.
  vec3 grown = texture(_Grown, uv, -0.6).rgb, bare = texture(_Bare, uv, -0.6).rgb;
#ifdef FLOODED
  float depth = (vUv.y - 0.5) * 1.2 + 0.5 - grown.g;  // water depth, in units of texture brightness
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
