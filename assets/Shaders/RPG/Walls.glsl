// Walls of a land, laid of stones or hewn out of the rock: one picture for their faces, one for what lies on top.
#value sampler2D _Face white
#value sampler2D _Top white
#value float _Size 4
#define PAINTED
#define BENDS
#include "Surface"

#vertex
out vec3 vPlace;  // in the pictures; z is 1 on top
void Bend(inout vec3 position, inout vec3 normal, inout vec4 color) {
  vec3 side = abs(aNormal);
  bool isTop = side.y > 0.7;
  vPlace = vec3(isTop ? aPosition.xz : side.x > side.z ? aPosition.zy : aPosition.xy, isTop ? 1 : 0);
}

#fragment
in vec3 vPlace;
vec4 Finish(vec4 color, vec3 normal, vec3 light) {
  vec2 place = vPlace.xy / _Size;
  vec3 wall = mix(texture(_Face, place, -0.5).rgb, texture(_Top, place, -0.5).rgb, vPlace.z);
  return vec4(Lit(ToLinear(wall) * color.rgb, light), 1);
}
