// Walls of a land, laid of stones or hewn out of the rock: one picture for their faces, one for what lies on top.
#value sampler2D _Face white
#value sampler2D _Top white
#value float _Size 4
#define PAINTED
#define BENDS
#include "Surface"

#vertex
out vec3 vPlace;
flat out int vSide;  // the axis along which the picture falls onto a triangle; one for all of it, or it would be stretched
void Bend(inout vec3 position, inout vec3 normal, inout vec4 color) {
  vec3 side = abs(aNormal);
  vPlace = aPosition;
  vSide = side.y > 0.7 ? 1 : side.x > side.z ? 0 : 2;
}

#fragment
in vec3 vPlace;
flat in int vSide;
vec4 Finish(vec4 color, vec3 normal, vec3 light) {
  vec2 place = (vSide == 1 ? vPlace.xz : vSide == 0 ? vPlace.zy : vPlace.xy) / _Size;
  vec3 face = texture(_Face, place, -0.5).rgb, top = texture(_Top, place, -0.5).rgb;
  return vec4(Lit(ToLinear(vSide == 1 ? top : face) * color.rgb, light), 1);
}
