// Dissolves a surface with a glowing edge as "_Dissolve" runs from 0 (intact) to 1 (gone). "_Fade" fades all of it out.
#state blend alpha
#state depth write
#value float _Dissolve 0
#value float _Fade 0
#value vec4 _EdgeColor 1 0.35 0.15 1
#include "Surface"
#include "Noise"

#fragment
vec4 ShadeSurface(vec4 color, vec3 normal, vec3 light) {
  float left = Noise(vPosition * 3.0) * 0.65 + Noise(vPosition * 9.0) * 0.35 - _Dissolve * 1.02;
  if (left <= 0.0 && _Dissolve > 0.0) discard;
  float edge = _Dissolve > 0.0 ? clamp(1.0 - left * 12.0, 0.0, 1.0) : 0.0;
  return vec4(mix(Lit(color.rgb, light), ToLinear(_EdgeColor.rgb) * 2.0, edge), color.a * (1.0 - _Fade));
}
