// With PRESERVE_ALPHA, the final pass outputs straight alpha, for an image that is shown in a UI window. Additive glows
// write no alpha, so their brightness counts as coverage.
#switch PRESERVE_ALPHA

#fragment
vec4 ResolveAlpha(vec4 color) {
#ifdef PRESERVE_ALPHA
  float coverage = max(color.a, max(color.r, max(color.g, color.b)));
  return vec4(color.rgb / max(coverage, 0.001), coverage);
#else
  return color;
#endif
}
