// One iteration of a Kawase blur. The tap distance grows with "_Iteration".
#value float _Iteration 0
#include "Screen"

#fragment
void main() {
  vec2 step = (_Iteration + 0.5) / vec2(textureSize(_MainTex, 0));
  oColor = 0.25 * (texture(_MainTex, vUv + step) + texture(_MainTex, vUv - step) +
                   texture(_MainTex, vUv + vec2(step.x, -step.y)) + texture(_MainTex, vUv - vec2(step.x, -step.y)));
}
