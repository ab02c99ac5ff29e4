// Stands in for a shader of the user interface that is not there. It is meant to be noticed.
#include "Overlay"

#fragment
void main() { oColor = vec4(1, 0, 1, 0.8); }
