// Magenta fallback for a mesh shader that is missing or does not compile.
#include "Mesh"

#vertex
void main() { gl_Position = _ViewProjection * vec4(TransformPoint(MeshToWorld(), aPosition), 1); }

#fragment
out vec4 oColor;
void main() { oColor = vec4(1, 0, 1, 1); }
