// The last step of a picture that goes into a window keeps how much each point covers of what lies behind it. Glows have
// no body and cover as much as they are bright.
#switch PRESERVE_ALPHA

#fragment
vec4 Finished(vec4 color) {
#ifdef PRESERVE_ALPHA
  float cover = max(color.a, max(color.r, max(color.g, color.b)));
  return vec4(color.rgb / max(cover, 0.001), cover);
#else
  return color;
#endif
}
