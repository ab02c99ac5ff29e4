// The default lit shader: a texture, a colour or both.
#include "Surface"

#fragment
vec4 ShadeSurface(vec4 color, vec3 normal, vec3 light) { return vec4(Lit(color.rgb, light), 1); }
