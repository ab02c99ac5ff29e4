// Turns a mask of the ground into a map with a border line and a fill. The line is opaque; the fill's opacity follows
// from the ratio of the two colours' alphas. The output has premultiplied alpha.
#include "Screen"
#state sampling srgb
#value vec4 _Color 1 1 1 1
#value vec4 _FillColor 0.5 0.5 0.5 1

#fragment
void main() {
  const float Thick = 2.0;  // pixels
  vec2 offset = Thick / vec2(textureSize(_MainTex, 0));
  float ground = texture(_MainTex, vUv).a, lowest = ground, highest = ground;
  for (int i = 0; i < 8; i++) {
    float angle = float(i) * 0.7853982;
    float near = texture(_MainTex, vUv + vec2(cos(angle), sin(angle)) * offset).a;
    lowest = min(lowest, near);
    highest = max(highest, near);
  }
  vec4 fill = vec4(_FillColor.rgb, 1) * pow(_FillColor.a / _Color.a, 0.25) * ground;
  oColor = mix(fill, vec4(_Color.rgb, 1), highest - lowest);
}
