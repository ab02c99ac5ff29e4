// Smooths the steps along edges: where the brightness jumps, a point is blended with its neighbours along the edge.
// Works on the colours of the screen.
#include "Screen"
#state pictures clamp

#fragment
float Brightness(vec3 color) { return dot(color, vec3(0.299, 0.587, 0.114)); }
float BrightnessAt(vec2 offset) { return Brightness(texture(_MainTex, vUv + offset * _Screen.zw).rgb); }

void main() {
  vec3 own = texture(_MainTex, vUv).rgb;
  float middle = Brightness(own);
  float a = BrightnessAt(vec2(-0.5, 0.5)), b = BrightnessAt(vec2(0.5, 0.5));
  float c = BrightnessAt(vec2(-0.5, -0.5)), d = BrightnessAt(vec2(0.5, -0.5));
  float least = min(middle, min(min(a, b), min(c, d))), most = max(middle, max(max(a, b), max(c, d)));

  vec2 along = vec2(c + d - a - b, a + c - b - d);
  vec2 way = clamp(along / (min(abs(along.x), abs(along.y)) + 0.01), -4.0, 4.0) * _Screen.zw / 3.0;
  vec3 blend = 0.5 * (texture(_MainTex, vUv - way).rgb + texture(_MainTex, vUv + way).rgb);
  oColor = vec4(most - least > max(0.04, most * 0.125) ? blend : own, 1);
}
