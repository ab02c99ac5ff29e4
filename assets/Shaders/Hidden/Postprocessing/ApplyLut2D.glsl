// The combined per-pixel pass: adds bloom, applies colour grading (lookup table or ACES) and the damage vignette. Pass
// 0 samples the source directly, pass 1 through FXAA, pass 2 through the upscaler.
#switch LINEAR_INPUT
#switch BLOOM
#switch ACES
#switch LUT
#switch VIGNETTE
#value sampler2D _BloomBlur black
#value float _Exposure 0.5
#value sampler2D _LUT white
#value vec4 _VignetteColor 0 0 0 0
#value sampler2D _VignetteTex clear
#value float _VignetteRadius 0.45
#value float _TexFade 1
#include "Screen"
#include "ResolveAlpha"
#include "Fxaa"
#include "Upscale"
#state sampling srgb

#fragment
// The lookup table is a horizontal strip of slices (red along x, green along y), one for each blue level.
vec3 ApplyLut(vec3 color) {
  color = clamp(color, 0.0, 1.0);  // a slightly negative value would sample the previous slice
  float steps = float(textureSize(_LUT, 0).y), blue = color.b * (steps - 1.0), slice = floor(blue);
  vec2 position = vec2((color.r * (steps - 1.0) + 0.5) / steps, (color.g * (steps - 1.0) + 0.5) / steps);
  vec3 low = texture(_LUT, vec2((position.x + slice) / steps, position.y)).rgb;
  vec3 high = texture(_LUT, vec2((position.x + min(slice + 1.0, steps - 1.0)) / steps, position.y)).rgb;
  return mix(low, high, blue - slice);
}

// 0 on a circle around the screen centre, rising to 1 in the corners.
float VignetteWeight() {
  vec2 position = abs(vUv - 0.5);
  float radius = _VignetteRadius, beyond = 0.5 - radius;
  vec2 border = mix(vec2(radius), vec2(0.5), position.yx * 2.0);  // lines from the circle's extremes to the corner
  vec2 side = (position - radius) / max(beyond, 0.001);
  if (beyond > 0.0 && position.x >= border.x) return clamp(side.x, 0.0, 1.0);
  if (beyond > 0.0 && position.y >= border.y) return clamp(side.y, 0.0, 1.0);
  vec2 direction = vec2(0.5) - position;
  float length2 = max(dot(direction, direction), 0.000001), along = dot(vec2(0.5), direction) / length2;
  float root = along * along - (0.5 - radius * radius) / length2;  // ray from the corner against the circle
  return root < 0.0 ? 0.0 : clamp(1.0 - 1.0 / max(along - sqrt(root), 0.001), 0.0, 1.0);
}

// Scales HDR colours down so that emissive surfaces look the same as without HDR, however bright they are.
vec3 LimitBrightness(vec3 light) {
  float highest = max(max(light.r, max(light.g, light.b)), 1.25);
  return min(light * (1.25 / highest), 1.0);
}

// Light damage only tints the border. The red spreads inwards in the last third of the hero's health.
vec3 ApplyVignette(vec3 color) {
  float danger = 0.2 + 0.8 * _VignetteColor.a * _VignetteColor.a, strength = _VignetteColor.a * danger;
  float weight = pow(VignetteWeight(), 1.0 / clamp(strength, 0.1, 1.0));
  vec4 blood = texture(_VignetteTex, vUv);
  color = mix(color, _VignetteColor.rgb, clamp(strength * weight, 0.0, 1.0));
  return mix(color, blood.rgb, clamp(blood.a * _TexFade * danger * weight, 0.0, 1.0));
}

void main() {
#if PASS == 1
  vec4 color = Fxaa();
#elif PASS == 2
  vec4 color = Upscale();
#else
  vec4 color = texture(_MainTex, vUv);
#endif
#ifdef BLOOM
  vec3 bloom = texture(_BloomBlur, vUv).rgb * _Exposure;
#ifdef ACES
  color.rgb += bloom;
#else
  color.rgb = LimitBrightness(color.rgb);
  color.rgb += bloom * (1.0 - color.rgb);  // screen blend: adds little to pixels that are already bright
#endif
#endif
#ifdef ACES
#ifndef LINEAR_INPUT
  color.rgb = ToLinear(color.rgb);
#endif
  vec3 x = color.rgb;
  color.rgb = ToSrgb(clamp(x * (2.51 * x + 0.03) / (x * (2.43 * x + 0.59) + 0.14), 0.0, 1.0));
#else
#ifdef LINEAR_INPUT
  color.rgb = ToSrgb(clamp(color.rgb, 0.0, 1.0));
#endif
#ifdef LUT
  color.rgb = ApplyLut(color.rgb);
#endif
#endif
#ifdef VIGNETTE
  color.rgb = ApplyVignette(color.rgb);
#endif
  oColor = ResolveAlpha(color);
}
