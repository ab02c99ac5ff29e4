// A character's outline: the mesh, extruded along its normals by a constant screen width. The character is drawn over
// it.
#include "Mesh"
#value vec4 _Color 1 0.8 0.25 1

#vertex
void main() {
  Affine toWorld = MeshToWorld();
  vec3 position = TransformPoint(toWorld, aPosition);
  position += TransformNormal(toWorld, aNormal) * (0.0035 * distance(_CameraPosition.xyz, position));
  gl_Position = _ViewProjection * vec4(position, 1);
}

#fragment
out vec4 oColor;
void main() { oColor = vec4(ToLinear(_Color.rgb), 1); }
