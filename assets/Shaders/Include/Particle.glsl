// Base of shaders for particles, trails and lines: vertices are in world space and have sRGB colours. Define ON_GROUND
// for quads that lie flat on the ground.
#value sampler2D _MainTex white
#value vec4 _Color 1 1 1 1
#include "Hero"

#vertex
layout(location = 0) in vec3 aPosition;
layout(location = 2) in vec2 aUv;
layout(location = 3) in vec4 aColor;
out vec2 vUv;
out vec4 vColor;
out vec3 vPosition;
void main() {
  vUv = aUv;
  vPosition = aPosition;
  vColor = aColor * _Color;
  gl_Position = _ViewProjection * vec4(aPosition, 1);
  // Depth is biased towards the camera, or the ground would cut glows in half. Quads on the ground get a smaller bias,
  // so that they do not cover the feet of units.
#ifdef ON_GROUND
  float lift = 0.12;
#else
  float lift = 0.6;
#endif
  vec3 ahead = normalize(_CameraPosition.xyz - aPosition) * lift;
  vec4 nearer = _ViewProjection * vec4(aPosition + ahead, 1);
  gl_Position.z = nearer.z / nearer.w * gl_Position.w;
}

#fragment
in vec2 vUv;
in vec4 vColor;
in vec3 vPosition;
out vec4 oColor;
