// A figure of pale light, brightest along its outline. What is dark in life is a deep blue, so that dark boots stand out
// from the ground, too. The alpha of its colour is its strength.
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
