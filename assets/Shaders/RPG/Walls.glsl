// Masonry or rock walls, textured by planar projection: one texture for the sides and one for the top.
#value sampler2D _Face white
#value sampler2D _Top white
#value float _Size 4
#define VERTEX_COLORS
#define DEFORMS
#include "Surface"

#vertex
out vec3 vLocalPosition;
flat out int vSide;  // the projection axis; constant over a triangle, or the texture would stretch
void Deform(inout vec3 position, inout vec3 normal, inout vec4 color) {
  vec3 side = abs(aNormal);
  vLocalPosition = aPosition;
  vSide = side.y > 0.7 ? 1 : side.x > side.z ? 0 : 2;
}

#fragment
in vec3 vLocalPosition;
flat in int vSide;
vec4 ShadeSurface(vec4 color, vec3 normal, vec3 light) {
  vec2 uv = (vSide == 1 ? vLocalPosition.xz : vSide == 0 ? vLocalPosition.zy : vLocalPosition.xy) / _Size;
  vec3 face = texture(_Face, uv, -0.5).rgb, top = texture(_Top, uv, -0.5).rgb;
  return vec4(Lit(ToLinear(vSide == 1 ? top : face) * color.rgb, light), 1);
}
