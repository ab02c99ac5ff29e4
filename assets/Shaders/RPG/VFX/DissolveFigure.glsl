// Dissolves a vertex-coloured character, from 0 (intact) to 1 (gone). It stays opaque and emissive and casts its
// shadow.
#define VERTEX_COLORS
#value float _Dissolve 0
#value float _Fade 0
#value vec4 _EdgeColor 1 0.35 0.15 1
#include "Surface"
#include "Noise"

#fragment
vec4 ShadeSurface(vec4 color, vec3 normal, vec3 light) {
  float eaten = max(_Dissolve, _Fade);
  float left = Noise(vPosition * 3.0) * 0.65 + Noise(vPosition * 9.0) * 0.35 - eaten * 1.02;
  if (left <= 0.0 && eaten > 0.0) discard;
  float edge = eaten > 0.0 ? clamp(1.0 - left * 12.0, 0.0, 1.0) : 0.0;
  return vec4(mix(Lit(color.rgb, light, vUv.x), ToLinear(_EdgeColor.rgb) * 2.0, edge), 1);
}
