// A soft outline around opaque pixels, "_BlurSize" pixels wide.
#value float _BlurSize 4
#value vec4 _Color 1 1 1 1
#include "Screen"

#fragment
void main() {
  vec4 color = texture(_MainTex, vUv);
  vec2 reach = _BlurSize / vec2(textureSize(_MainTex, 0));
  float near = 0.0;
  for (int i = 0; i < 12; i++) {
    vec2 direction = vec2(cos(0.5235988 * float(i)), sin(0.5235988 * float(i))) * reach;
    near += texture(_MainTex, vUv + direction).a + texture(_MainTex, vUv + direction * 0.5).a;
  }
  float line = smoothstep(0.0, 0.5, near / 24.0) * _Color.a * (1.0 - color.a);
  float alpha = color.a + line;
  oColor = vec4((color.rgb * color.a + _Color.rgb * line) / max(alpha, 0.0001), alpha);
}
