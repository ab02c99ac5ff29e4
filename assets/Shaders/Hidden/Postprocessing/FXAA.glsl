// A picture without steps along its edges.
#include "Screen"
#include "Open"
#include "Smooth"
#state pictures written

#fragment
void main() { oColor = Finished(SmoothColor()); }
