// FXAA as a pass of its own.
#include "Screen"
#include "ResolveAlpha"
#include "Fxaa"
#state sampling srgb

#fragment
void main() { oColor = ResolveAlpha(Fxaa()); }
