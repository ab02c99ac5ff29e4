// A picture or a colour that shines by itself.
#value sampler2D _MainTex white
#value vec4 _MainTex_ST 1 1 0 0
#value vec4 _Color 1 1 1 1
#include "Mesh"

#vertex
out vec2 vUv;
out vec3 vColor;
void main() {
  vUv = aUv * _MainTex_ST.xy + _MainTex_ST.zw;
  vColor = aColor.rgb;
  gl_Position = _ViewProjection * vec4(TransformPoint(MeshToWorld(), aPosition), 1);
}

#fragment
in vec2 vUv;
in vec3 vColor;
out vec4 oColor;
void main() { oColor = vec4(ToLinear(texture(_MainTex, vUv).rgb * _Color.rgb) * vColor, 1); }
