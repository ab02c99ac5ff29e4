// Edge-preserving upscale: a 4 x 4 Lanczos-like kernel, approximated with five bilinear taps.
#fragment
vec4 Upscale() {
  vec2 size = vec2(textureSize(_MainTex, 0)), position = vUv * size - 0.5;
  vec2 f = fract(position), first = floor(position) + 0.5;
  vec2 before = -0.5 * f * (1.0 - f) * (1.0 - f), after = -0.5 * f * f * (1.0 - f);
  vec2 second = f * (0.5 + f * (2.0 - 1.5 * f));
  vec2 both = 1.0 + f * f * (1.5 * f - 2.5) + second;
  vec2 middle = (first + second / both) / size, low = (first - 1.0) / size, high = (first + 2.0) / size;
  vec4 sum = texture(_MainTex, middle) * (both.x * both.y);
  sum += texture(_MainTex, vec2(low.x, middle.y)) * (before.x * both.y);
  sum += texture(_MainTex, vec2(high.x, middle.y)) * (after.x * both.y);
  sum += texture(_MainTex, vec2(middle.x, low.y)) * (before.y * both.x);
  sum += texture(_MainTex, vec2(middle.x, high.y)) * (after.y * both.x);
  return max(sum / (both.x * both.y + (before.x + after.x) * both.y + (before.y + after.y) * both.x), 0.0);
}
