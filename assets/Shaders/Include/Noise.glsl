// 3D value noise, from 0 to 1.
float Hash(vec3 cell) {
  cell = fract(cell * vec3(0.1031, 0.1030, 0.0973));
  cell += dot(cell, cell.yzx + 33.33);
  return fract((cell.x + cell.y) * cell.z);
}

float Noise(vec3 point) {
  vec3 cell = floor(point), weight = point - cell;
  weight = weight * weight * (3.0 - 2.0 * weight);
  vec2 side = vec2(0, 1);
  vec4 low = vec4(Hash(cell), Hash(cell + side.yxx), Hash(cell + side.xyx), Hash(cell + side.yyx));
  vec4 high = vec4(Hash(cell + side.xxy), Hash(cell + side.yxy), Hash(cell + side.xyy), Hash(cell + side.yyy));
  vec4 both = mix(low, high, weight.z);
  vec2 pair = mix(both.xz, both.yw, weight.x);
  return mix(pair.x, pair.y, weight.y);
}
