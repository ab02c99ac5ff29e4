// A sprite that can be desaturated: "_Grayscale" runs from 0 (unchanged) to 1 (grey).
#include "Overlay"
#value float _Grayscale 0

#fragment
void main() {
  vec4 color = texture(_MainTex, vUv) * vColor;
  float grey = dot(color.rgb, vec3(0.299, 0.587, 0.114)) * 0.8;
  oColor = vec4(mix(color.rgb, vec3(grey), _Grayscale), color.a);
}
