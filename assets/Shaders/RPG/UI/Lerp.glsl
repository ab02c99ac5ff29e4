// One picture turning into another: "_Fraction" runs from 0, the first, to 1, the second.
#include "Overlay"
#value sampler2D _AddTex white
#value float _Fraction 0

#fragment
void main() { oColor = mix(texture(_MainTex, vUv), texture(_AddTex, vUv), _Fraction) * vColor; }
