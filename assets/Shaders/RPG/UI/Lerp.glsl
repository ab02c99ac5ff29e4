// Cross-fades two textures: "_Fraction" runs from 0 ("_MainTex") to 1 ("_AddTex").
#include "Overlay"
#value sampler2D _AddTex white
#value float _Fraction 0

#fragment
void main() { oColor = mix(texture(_MainTex, vUv), texture(_AddTex, vUv), _Fraction) * vColor; }
