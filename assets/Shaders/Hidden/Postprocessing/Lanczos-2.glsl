// The Lanczos upscale as a pass of its own.
#include "Screen"
#include "ResolveAlpha"
#include "Upscale"

#fragment
void main() { oColor = ResolveAlpha(Upscale()); }
