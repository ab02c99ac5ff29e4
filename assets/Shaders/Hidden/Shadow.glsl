// How far the nearest thing is from the sun.
#switch CUTOUT
#value sampler2D _MainTex white
#value float _Cutoff 0.5
#include "Mesh"

#vertex
#ifdef CUTOUT
out vec2 vUv;
#endif
void main() {
#ifdef CUTOUT
  vUv = aUv;
#endif
  gl_Position = _ViewProjection * vec4(PlacePoint(MeshPlacement(), aPosition), 1);
}

#fragment
#ifdef CUTOUT
in vec2 vUv;
#endif
void main() {
#ifdef CUTOUT
  if (texture(_MainTex, vUv).a <= _Cutoff) discard;
#endif
}
