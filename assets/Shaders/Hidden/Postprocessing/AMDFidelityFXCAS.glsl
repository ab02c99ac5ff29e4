// Contrast-adaptive sharpening: sharpens low-contrast areas and leaves strong edges alone.
#value float _Amount 1
#include "Screen"
#include "ResolveAlpha"

#fragment
void main() {
  vec2 step = 1.0 / vec2(textureSize(_MainTex, 0));
  vec4 center = texture(_MainTex, vUv);
  vec3 right = texture(_MainTex, vUv + vec2(step.x, 0)).rgb, left = texture(_MainTex, vUv - vec2(step.x, 0)).rgb;
  vec3 above = texture(_MainTex, vUv + vec2(0, step.y)).rgb, below = texture(_MainTex, vUv - vec2(0, step.y)).rgb;
  vec3 lowest = min(center.rgb, min(min(right, left), min(above, below)));
  vec3 highest = max(center.rgb, max(max(right, left), max(above, below)));
  vec3 room = sqrt(clamp(min(lowest, 1.0 - highest) / max(highest, 0.0001), 0.0, 1.0));
  vec3 weight = -room / mix(8.0, 5.0, clamp(_Amount, 0.0, 1.0));
  vec3 sum = center.rgb + (right + left + above + below) * weight;
  oColor = ResolveAlpha(vec4(clamp(sum / (1.0 + 4.0 * weight), 0.0, 1.0), center.a));
}
