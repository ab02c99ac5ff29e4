// Grass and flowers: they sway in the wind, bend away from the hero's feet, and take the lighting and tint of the
// ground.
#value vec4 _PlayerPosition 0 0 0 1
#value sampler2D _GrassVariation white
#value vec4 _WorldOffset 0 0 0 0
#value float _WorldSize 1
#value float _Sway 0.06
#value float _Bow 1
#value float _Varies 1
#state sides both
#state shadows none
#define VERTEX_COLORS
#define DEFORMS
#define VERTEX_LIT
#include "Surface"

#vertex
void Deform(inout vec3 position, inout vec3 normal, inout vec4 color) {
  Affine toWorld = MeshToWorld();
  vec3 foot = vec3(toWorld.X.w, toWorld.Y.w, toWorld.Z.w);
  float height = max(position.y - foot.y, 0.0), time = _SunDirection.w;
  float wind = sin(time * 1.7 + foot.x * 0.6 + foot.z * 0.35) + 0.5 * sin(time * 3.1 + foot.x * 1.7 - foot.z);
  position.xz += vec2(0.8, 0.6) * (wind * _Sway * height * 2.0);

  vec2 away = foot.xz - _PlayerPosition.xz;
  float near = _PlayerPosition.w < 1.0 ? _Bow * clamp(1.0 - length(away) / 0.9, 0.0, 1.0) : 0.0;
  position.xz += away / max(length(away), 0.05) * (near * height * 1.1);
  position.y -= near * height * 0.6;

  normal = vec3(0, 1, 0);  // per-blade normals would flicker
  vec3 tint = textureLod(_GrassVariation, (foot.xz - _WorldOffset.xz) / _WorldSize, 0.0).rgb;
  color.rgb *= mix(vec3(1), ToLinear(tint), _Varies) * Shade();
}

#fragment
vec4 ShadeSurface(vec4 color, vec3 normal, vec3 light) { return vec4(Lit(color.rgb, light), 1); }
