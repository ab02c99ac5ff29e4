// Depth-only pass for the shadow map.
#include "Mesh"

#vertex
void main() { gl_Position = _ViewProjection * vec4(TransformPoint(MeshToWorld(), aPosition), 1); }

#fragment
void main() {}
