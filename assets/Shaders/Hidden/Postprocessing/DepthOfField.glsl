// Depth of field. Pass 0 writes each pixel's blur amount to alpha; pass 1 blends the sharp and the blurred image.
#switch DOF_DEBUG
#value sampler2D _BlurredTex black
#value sampler2D _MaskTex black
#value vec4 _EyeDepth 0 1 0 0
#value float _TargetDistance 0
#value float _DepthOfField 0
#value float _Softness 0
#include "Screen"

#fragment
uniform highp sampler2D _DepthTexture;

void main() {
  vec4 color = texture(_MainTex, vUv);
#if PASS == 0
  float distance = 1.0 / (texture(_DepthTexture, vUv).r * _EyeDepth.x + _EyeDepth.y);
  color.a = clamp((abs(distance - _TargetDistance) - _DepthOfField) / max(_Softness, 0.001), 0.0, 1.0);
#else
  float weight = texture(_MaskTex, vUv).a;
#ifdef DOF_DEBUG
  color.rgb = vec3(weight);
#else
  color.rgb = mix(color.rgb, texture(_BlurredTex, vUv).rgb, weight);
#endif
#endif
  oColor = color;
}
