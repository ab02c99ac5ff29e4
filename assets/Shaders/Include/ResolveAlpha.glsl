// The last step of a picture that goes into a window keeps how much each point covers of what lies behind it. Glows have
// no body and cover as much as they are bright.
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
