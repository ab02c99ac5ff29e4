// A translucent stain on the ground. Animating the alpha cutoff makes it spread and dry up.
#state blend alpha
#state shadows none
#value float _Cutoff 0.5
#include "Surface"

#fragment
vec4 ShadeSurface(vec4 color, vec3 normal, vec3 light) {
  return vec4(Lit(color.rgb, light), 0.82 * smoothstep(_Cutoff, _Cutoff + 0.12, color.a));
}
