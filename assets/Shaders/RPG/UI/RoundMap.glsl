// A part of a map, clipped to a circle and multiplied by the alpha of a mask.
#include "Overlay"
#value sampler2D _MaskTex white

#fragment
void main() {
  float edge = 0.5 - length(vElementUv - 0.5);
  vec4 color = texture(_MainTex, vUv) * vColor;
  oColor = vec4(color.rgb, color.a * texture(_MaskTex, vUv).a * smoothstep(0.0, 0.02, edge));
}
