// What every shader knows. The program fills this block anew for each picture that it draws.
layout(std140) uniform Frame {
  mat4 _ViewProjection;
  mat4 _ShadowMatrix;         // from the world to the shadow map
  vec4 _CameraPosition;       // w: how much brighter than white glowing things may be
  vec4 _Screen;               // width and height of the picture, and one over each
  vec4 _SunDirection;         // towards the sun; w: seconds, for what sways. They start anew every 20 pi
  vec4 _SunColor;             // w: how dark its shadows are
  vec4 _LightPositions[32];   // w: one over the square of the range
  vec4 _LightColors[32];
};

// Pictures and colours are written for the eye; light is reckoned in linear numbers.
vec3 ToLinear(vec3 color) {
  return color * (color * (color * 0.305306011 + 0.682171111) + 0.012522878);
}

vec3 ToSrgb(vec3 light) {
  vec3 a = sqrt(light), b = sqrt(a), c = sqrt(b);
  return 0.662002687 * a + 0.684122060 * b - 0.323583601 * c - 0.0225411470 * light;
}
