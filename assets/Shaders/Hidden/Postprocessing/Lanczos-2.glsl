// A small picture made larger.
#include "Screen"
#include "Open"
#include "Enlarge"

#fragment
void main() { oColor = Finished(LargeColor()); }
