// A picture whose faint parts are cut away, seen from both sides: leaves, cloth.
#state sides both
#state shadows cutout
#value float _Cutoff 0.5
#include "Surface"

#fragment
vec4 Finish(vec4 color, vec3 normal, vec3 light) {
  if (color.a <= _Cutoff) discard;
  return vec4(Lit(color.rgb, light), 1);
}
