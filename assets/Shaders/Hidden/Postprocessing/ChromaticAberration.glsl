// Chromatic aberration: towards the screen edges, red shifts outwards and blue inwards.
#value float _Power 2
#value float _ChromaticAberration 100
#include "Screen"

#fragment
void main() {
  vec2 direction = vUv - 0.5;
  vec2 step = direction * pow(max(2.0 * length(direction), 0.0001), _Power) * _ChromaticAberration * 0.0001;
  vec4 color = texture(_MainTex, vUv);
  oColor = vec4(texture(_MainTex, vUv - step).r, color.g, texture(_MainTex, vUv + step).b, color.a);
}
