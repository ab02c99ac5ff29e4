// Screen-space ambient occlusion. Pass 0 computes it from the depth texture; pass 1 multiplies the scene by it.
#switch SSAO_MEDIUM
#switch SSAO_HIGH
#switch SSAO_DEBUG
#value sampler2D _AO white
#value vec4 _EyeDepth 0 1 0 0
#value vec4 _ViewSize 1 1 0 0
#value float _Radius 0.25
#value float _Power 1.1
#value float _Intensity 1
#include "Screen"

#fragment
uniform highp sampler2D _DepthTexture;
#if defined(SSAO_HIGH)
const int Samples = 16;
#elif defined(SSAO_MEDIUM)
const int Samples = 10;
#else
const int Samples = 6;
#endif

// The view-space position, in metres.
vec3 ViewPositionAt(vec2 uv) {
  float depth = 1.0 / (texture(_DepthTexture, uv).r * _EyeDepth.x + _EyeDepth.y);
  return vec3((uv * 2.0 - 1.0) * _ViewSize.xy * depth, depth);
}

void main() {
#if PASS == 0
  vec3 position = ViewPositionAt(vUv), normal = normalize(cross(dFdy(position), dFdx(position)));
  if (normal.z > 0.0) normal = -normal;
  float rotation = 6.2831853 * fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715)))), sum = 0.0;
  for (int i = 0; i < Samples; i++) {
    float angle = rotation + 2.3999632 * float(i), reach = _Radius * sqrt((float(i) + 0.5) / float(Samples));
    vec2 sampleUv = vUv + vec2(cos(angle), sin(angle)) * reach / (2.0 * _ViewSize.xy * position.z);
    vec3 offset = ViewPositionAt(sampleUv) - position;
    float range = length(offset);
    sum += max(dot(offset / max(range, 0.0001), normal) - 0.1, 0.0) * (1.0 - clamp(range / _Radius, 0.0, 1.0));
  }
  float visibility = clamp(1.0 - 2.0 * _Intensity * sum / float(Samples), 0.0, 1.0);
  oColor = vec4(vec3(pow(visibility, _Power)), 1);
#else
  vec4 color = texture(_MainTex, vUv);
  float visibility = texture(_AO, vUv).r;
#ifdef SSAO_DEBUG
  oColor = vec4(vec3(visibility), 1);
#else
  oColor = vec4(color.rgb * visibility, color.a);
#endif
#endif
}
