// A figure that shines through whatever stands before it, brightest along its outline.
#state blend alpha
#state depth behind
#include "Mesh"
#value vec4 _Color 1 0.8 0.25 0.5

#vertex
out vec3 vNormal;
out vec3 vPosition;

void main() {
  Placement placement = MeshPlacement();
  vPosition = PlacePoint(placement, aPosition);
  vNormal = PlaceNormal(placement, aNormal);
  gl_Position = _ViewProjection * vec4(vPosition, 1);
  // A little nearer, or every stone at its feet would be covering it.
  vec4 nearer = _ViewProjection * vec4(vPosition + 0.3 * normalize(_CameraPosition.xyz - vPosition), 1);
  gl_Position.z = nearer.z / nearer.w * gl_Position.w;
}

#fragment
in vec3 vNormal;
in vec3 vPosition;
out vec4 oColor;

void main() {
  float edge = 1.0 - abs(dot(normalize(vNormal), normalize(_CameraPosition.xyz - vPosition)));
  oColor = vec4(ToLinear(_Color.rgb), _Color.a * (0.5 + edge));
}
