// A figure that is seen through whatever stands before it.
#state blend alpha
#state depth behind
#include "Mesh"

#vertex
out vec3 vColor;

void main() {
  Placement placement = MeshPlacement();
  vec3 position = PlacePoint(placement, aPosition);
  vColor = aColor.rgb * (0.8 + 0.4 * PlaceNormal(placement, aNormal).y);
  gl_Position = _ViewProjection * vec4(position, 1);
  // A little nearer, or it would be covering itself.
  vec4 nearer = _ViewProjection * vec4(position + 0.05 * normalize(_CameraPosition.xyz - position), 1);
  gl_Position.z = nearer.z / nearer.w * gl_Position.w;
}

#fragment
in vec3 vColor;
out vec4 oColor;
void main() { oColor = vec4(vColor, 0.85); }
