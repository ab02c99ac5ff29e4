// A translucent character with a bright rim. Dark colours become deep blue, so that dark boots still stand out from the
// ground. The alpha of "_Color" sets the opacity.
#state blend alpha
#state depth write
#include "Surface"

#fragment
vec4 ShadeSurface(vec4 color, vec3 normal, vec3 light) {
  float edge = 1.0 - abs(dot(normal, normalize(_CameraPosition.xyz - vPosition)));
  float grey = sqrt(dot(color.rgb, vec3(0.3, 0.6, 0.1)));
  float shine = clamp(1.5 * grey - 0.3 + 0.7 * edge * edge, 0.0, 1.0);
  return vec4(mix(vec3(0.005, 0.07, 0.28), vec3(0.5, 0.85, 1.0), shine), 0.8 * _Color.a);
}
