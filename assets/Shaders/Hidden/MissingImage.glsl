// Magenta fallback for a UI or full-screen shader that is missing or does not compile.
#include "Overlay"

#fragment
void main() { oColor = vec4(1, 0, 1, 0.8); }
