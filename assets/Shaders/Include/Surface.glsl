// Base of lit shaders: transforms the vertices and computes the lighting. The including shader defines `ShadeSurface`
// in its fragment stage. Optional defines:
//   VERTEX_COLORS  uses only the vertex colours, without sampling "_MainTex"
//   DEFORMS        calls `Deform`, which the shader defines in its vertex stage, to move the vertices
//   VERTEX_LIT     computes all lighting per vertex
//
// With LIGHTMAP, a region of a baked texture replaces the ambient light. It is addressed by the mesh's UVs.
#switch RIM
#switch LIGHTMAP
#value sampler2D _Lightmap white
#value vec4 _LightmapScaleOffset 1 1 0 0
#value sampler2D _MainTex white
#value vec4 _MainTex_ST 1 1 0 0
#value vec4 _Color 1 1 1 1
#value vec4 _RimColor 0.55 0.5 0.4 1
#include "Mesh"
#ifdef VERTEX_LIT
#undef PIXEL_LIGHTS
#define PIXEL_LIGHTS 0
#endif

vec3 PointLight(int light, vec3 position, vec3 normal) {
  vec3 toLight = _LightPositions[light].xyz - position;
  float distanceSquared = dot(toLight, toLight), rangeRatio = distanceSquared * _LightPositions[light].w;
  float facing = dot(normal, toLight) * inversesqrt(distanceSquared + 0.0001);
  float fade = clamp(1.0 - rangeRatio * rangeRatio, 0.0, 1.0);
  return _LightColors[light].rgb * max(facing * 0.8 + 0.2, 0.0) * fade * fade / (1.0 + 25.0 * rangeRatio);
}

#vertex
out vec2 vUv;
out vec4 vColor;
out vec3 vNormal;
out vec3 vPosition;
out vec3 vLight;  // per-vertex lighting
#ifdef LIGHTMAP
out vec2 vLightmapUv;
#endif
#ifdef SHADOWS
out vec3 vShadow;
#endif
#if PIXEL_LIGHTS > 1
flat out int vPointLight;
#endif

#ifdef DEFORMS
void Deform(inout vec3 position, inout vec3 normal, inout vec4 color);
#endif

// Evaluates the spherical harmonics, nine coefficients per channel (see LightProbe).
vec3 AmbientLight(vec3 n) {
  vec4 a = ObjectValue(1), b = ObjectValue(2), c = ObjectValue(3), d = ObjectValue(4);
  vec4 e = ObjectValue(5), f = ObjectValue(6), g = ObjectValue(7);
  vec4 low = vec4(1, n.y, n.z, n.x);
  vec4 high = vec4(n.x * n.y, n.y * n.z, 3.0 * n.z * n.z - 1.0, n.x * n.z);
  vec3 sum = vec3(dot(a, low), dot(c, low), dot(e, low)) + vec3(dot(b, high), dot(d, high), dot(f, high));
  return max(sum + g.xyz * (n.x * n.x - n.y * n.y), 0.0);
}

void main() {
  Affine toWorld = MeshToWorld();
  vPosition = TransformPoint(toWorld, aPosition);
  vNormal = TransformNormal(toWorld, aNormal);
#ifdef VERTEX_COLORS
  vUv = aUv;
#else
  vUv = aUv * _MainTex_ST.xy + _MainTex_ST.zw;
#endif
  vColor = aColor * vec4(ToLinear(_Color.rgb), _Color.a);
#ifdef DEFORMS
  Deform(vPosition, vNormal, vColor);
#endif
#ifdef LIGHTMAP
  vLightmapUv = aUv * _LightmapScaleOffset.xy + _LightmapScaleOffset.zw;
  vLight = vec3(0);
#else
  vLight = AmbientLight(vNormal);
#endif
  ivec4 lights = ivec4(ObjectValue(0));
#if PIXEL_LIGHTS == 0
  vLight += _SunColor.rgb * max(dot(vNormal, _SunDirection.xyz), 0.0);
#endif
#if PIXEL_LIGHTS > 1
  vPointLight = lights.x;
#else
  if (lights.x >= 0) vLight += PointLight(lights.x, vPosition, vNormal);
#endif
  if (lights.y >= 0) vLight += PointLight(lights.y, vPosition, vNormal);
  if (lights.z >= 0) vLight += PointLight(lights.z, vPosition, vNormal);
  if (lights.w >= 0) vLight += PointLight(lights.w, vPosition, vNormal);
#ifdef SHADOWS
  vShadow = (_ShadowMatrix * vec4(vPosition + vNormal * 0.04, 1)).xyz;
#endif
  gl_Position = _ViewProjection * vec4(vPosition, 1);
}

#fragment
in vec2 vUv;
in vec4 vColor;
in vec3 vNormal;
in vec3 vPosition;
in vec3 vLight;
#ifdef LIGHTMAP
in vec2 vLightmapUv;
#endif
#ifdef SHADOWS
in vec3 vShadow;
uniform highp sampler2DShadow _ShadowMap;
#endif
#if PIXEL_LIGHTS > 1
flat in int vPointLight;
#endif
out vec4 oColor;

vec4 ShadeSurface(vec4 color, vec3 normal, vec3 light);

// Applies light to a colour, clamped to 1: only emissive surfaces may be brighter than white.
vec3 Lit(vec3 color, vec3 light) { return min(color * light, 1.0); }
vec3 Lit(vec3 color, vec3 light, float glow) {
  return mix(Lit(color, light), color * (1.25 * _CameraPosition.w), glow);
}

// The fraction of sunlight that arrives. Four shadow map taps (PCF) soften the edges.
float SunVisibility() {
#ifdef SHADOWS
  vec2 step = vec2(0.75, -0.75) / vec2(textureSize(_ShadowMap, 0));
  float sum = texture(_ShadowMap, vShadow + vec3(step.xx, 0)) + texture(_ShadowMap, vShadow + vec3(step.xy, 0)) +
              texture(_ShadowMap, vShadow + vec3(step.yx, 0)) + texture(_ShadowMap, vShadow + vec3(step.yy, 0));
  return 1.0 - _SunColor.w * (1.0 - 0.25 * sum);
#else
  return 1.0;
#endif
}

void main() {
  vec4 color = vColor;
#ifndef VERTEX_COLORS
  vec4 texel = texture(_MainTex, vUv);
  color *= vec4(ToLinear(texel.rgb), texel.a);
#endif
  vec3 normal = normalize(vNormal);
  if (!gl_FrontFacing) normal = -normal;
  vec3 light = vLight;
#ifdef LIGHTMAP
  light += ToLinear(texture(_Lightmap, vLightmapUv).rgb);
#endif
#if PIXEL_LIGHTS > 0
  light += _SunColor.rgb * (max(dot(normal, _SunDirection.xyz), 0.0) * SunVisibility());
#endif
#if PIXEL_LIGHTS > 1
  if (vPointLight >= 0) light += PointLight(vPointLight, vPosition, normal);
#endif
#ifdef RIM
  float edge = 1.0 - abs(dot(normal, normalize(_CameraPosition.xyz - vPosition)));
  light += _RimColor.rgb * (edge * edge * edge * (0.6 + 0.4 * normal.y));
#endif
  oColor = ShadeSurface(color, normal, light);
}
