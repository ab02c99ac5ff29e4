// What most things look like: a picture, a colour or both, in the light of the scene.
#include "Surface"

#fragment
vec4 ShadeSurface(vec4 color, vec3 normal, vec3 light) { return vec4(Lit(color.rgb, light), 1); }
