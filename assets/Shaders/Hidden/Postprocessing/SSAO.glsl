// The soft dark in corners and below things. Pass 0 reckons it from the depth of the picture, pass 1 lays it over.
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
const int Looks = 16;
#elif defined(SSAO_MEDIUM)
const int Looks = 10;
#else
const int Looks = 6;
#endif

// As the camera sees it, in metres.
vec3 PlaceAt(vec2 uv) {
  float depth = 1.0 / (texture(_DepthTexture, uv).r * _EyeDepth.x + _EyeDepth.y);
  return vec3((uv * 2.0 - 1.0) * _ViewSize.xy * depth, depth);
}

void main() {
#if PASS == 0
  vec3 place = PlaceAt(vUv), normal = normalize(cross(dFdy(place), dFdx(place)));
  if (normal.z > 0.0) normal = -normal;
  float turn = 6.2831853 * fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715)))), sum = 0.0;
  for (int i = 0; i < Looks; i++) {
    float angle = turn + 2.3999632 * float(i), reach = _Radius * sqrt((float(i) + 0.5) / float(Looks));
    vec2 look = vUv + vec2(cos(angle), sin(angle)) * reach / (2.0 * _ViewSize.xy * place.z);
    vec3 way = PlaceAt(look) - place;
    float far = length(way);
    sum += max(dot(way / max(far, 0.0001), normal) - 0.1, 0.0) * (1.0 - clamp(far / _Radius, 0.0, 1.0));
  }
  float open = clamp(1.0 - 2.0 * _Intensity * sum / float(Looks), 0.0, 1.0);
  oColor = vec4(vec3(pow(open, _Power)), 1);
#else
  vec4 color = texture(_MainTex, vUv);
  float open = texture(_AO, vUv).r;
#ifdef SSAO_DEBUG
  oColor = vec4(vec3(open), 1);
#else
  oColor = vec4(color.rgb * open, color.a);
#endif
#endif
}
