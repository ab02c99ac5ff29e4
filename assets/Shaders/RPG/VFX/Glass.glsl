// Translucent glass with a bright rim. The alpha of "_Color" sets the opacity.
#state blend alpha
#state depth write
#include "Surface"
#include "Hero"

#fragment
vec4 ShadeSurface(vec4 color, vec3 normal, vec3 light) {
  float edge = 1.0 - abs(dot(normal, normalize(_CameraPosition.xyz - vPosition)));
  float shine = 0.25 + 0.75 * edge * edge;
  vec3 pale = mix(vec3(0.16, 0.5, 0.75), color.rgb, 0.4) * (0.6 + 1.6 * shine);
  return vec4(pale, _Color.a * (0.35 + 0.5 * shine) * HeroFade(vPosition));
}
