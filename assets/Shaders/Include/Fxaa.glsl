// FXAA: where the luma jumps, a pixel is blended with its neighbours along the edge. Expects sRGB input.
#fragment
vec4 ColorAt(vec2 offset) { return texture(_MainTex, vUv + offset / vec2(textureSize(_MainTex, 0))); }
// Includes alpha, so that a dark object on a transparent background has an edge too.
float Luma(vec4 color) { return dot(color, vec4(0.299, 0.587, 0.114, 1)); }

vec4 Fxaa() {
  vec4 center = ColorAt(vec2(0));
  float middle = Luma(center);
  float a = Luma(ColorAt(vec2(-0.5, 0.5))), b = Luma(ColorAt(vec2(0.5, 0.5)));
  float c = Luma(ColorAt(vec2(-0.5, -0.5))), d = Luma(ColorAt(vec2(0.5, -0.5)));
  float lowest = min(middle, min(min(a, b), min(c, d))), highest = max(middle, max(max(a, b), max(c, d)));

  vec2 along = vec2(c + d - a - b, a + c - b - d);
  vec2 direction = clamp(along / (min(abs(along.x), abs(along.y)) + 0.01), -4.0, 4.0) / 3.0;
  vec4 blend = 0.5 * (ColorAt(direction) + ColorAt(-direction));
  return highest - lowest > max(0.04, (highest - 1.0) * 0.125) ? blend : center;
}
