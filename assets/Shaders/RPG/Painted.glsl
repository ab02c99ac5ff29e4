// Things whose colours are painted on their corners. What glows by itself says so in the first texture coordinate.
#define PAINTED
#include "Surface"

#fragment
vec4 Finish(vec4 color, vec3 normal, vec3 light) { return vec4(Lit(color.rgb, light, vUv.x), 1); }
