// Additive particles: sparks, flames, magic.
#state blend add
#state sides both
#include "Particle"

#fragment
void main() {
  vec4 color = texture(_MainTex, vUv) * vColor;
  oColor = vec4(ToLinear(color.rgb), color.a * HeroFade(vPosition));
}
