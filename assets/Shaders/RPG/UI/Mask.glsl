// A picture seen through the alpha of another one.
#include "Overlay"
#value sampler2D _MaskTex white

#fragment
void main() {
  vec4 color = texture(_MainTex, vUv) * vColor;
  oColor = vec4(color.rgb, color.a * texture(_MaskTex, vUv).a);
}
