// Adds a soft drop shadow to the lower right of an image. Input and output have premultiplied alpha.
#include "Screen"
#state sampling srgb

#fragment
void main() {
  vec2 offset = 1.0 / vec2(textureSize(_MainTex, 0));
  float shadow = 0.0;
  for (int y = -2; y <= 2; y++)
    for (int x = -2; x <= 2; x++) shadow += texture(_MainTex, vUv + vec2(x - 3, y + 3) * offset).a;
  shadow *= 0.8 / 25.0;
  vec4 color = texture(_MainTex, vUv);
  oColor = vec4(color.rgb, color.a + shadow * (1.0 - color.a));
}
