// Vertex-coloured meshes. The U coordinate is the emission strength.
#define VERTEX_COLORS
#value float _Grey 0
#include "Surface"

#fragment
// "_Grey" desaturates dead units and removes their emission. The grey is lightened, so that dark units do not go black.
vec4 ShadeSurface(vec4 color, vec3 normal, vec3 light) {
  vec3 grey = vec3(dot(color.rgb, vec3(0.3, 0.5, 0.2)));
  return vec4(Lit(mix(color.rgb, grey + 0.1, 0.5 * _Grey), light, vUv.x * (1.0 - _Grey)), 1);
}
