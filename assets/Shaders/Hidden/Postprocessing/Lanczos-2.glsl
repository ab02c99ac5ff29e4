// A small picture made larger.
#include "Screen"
#include "ResolveAlpha"
#include "Upscale"

#fragment
void main() { oColor = ResolveAlpha(Upscale()); }
