// Prepended to every shader. The engine refills this uniform block for each camera and pass (see FrameBlock).
layout(std140) uniform Frame {
  mat4 _ViewProjection;
  mat4 _ShadowMatrix;         // world space to shadow map
  vec4 _CameraPosition;       // w: brightness multiplier of emissive surfaces
  vec4 _Screen;               // render target: width, height, 1 / width, 1 / height
  vec4 _SunDirection;         // towards the sun; w: animation time in seconds, wraps at 20 pi
  vec4 _SunColor;             // w: shadow strength
  vec4 _LightPositions[32];   // w: 1 / range squared
  vec4 _LightColors[32];
};

// Textures and colours are authored in sRGB; lighting is computed in linear space. Both curves are approximations.
vec3 ToLinear(vec3 color) {
  return color * (color * (color * 0.305306011 + 0.682171111) + 0.012522878);
}

vec3 ToSrgb(vec3 light) {
  vec3 a = sqrt(light), b = sqrt(a), c = sqrt(b);
  return 0.662002687 * a + 0.684122060 * b - 0.323583601 * c - 0.0225411470 * light;
}
