// A picture without steps along its edges.
#include "Screen"
#include "ResolveAlpha"
#include "Fxaa"
#state sampling srgb

#fragment
void main() { oColor = ResolveAlpha(Fxaa()); }
