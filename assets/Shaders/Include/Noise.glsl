// Smooth randomness in space, from 0 to 1.
float Chance(vec3 cell) {
  cell = fract(cell * vec3(0.1031, 0.1030, 0.0973));
  cell += dot(cell, cell.yzx + 33.33);
  return fract((cell.x + cell.y) * cell.z);
}

float Noise(vec3 point) {
  vec3 cell = floor(point), share = point - cell;
  share = share * share * (3.0 - 2.0 * share);
  vec2 side = vec2(0, 1);
  vec4 low = vec4(Chance(cell), Chance(cell + side.yxx), Chance(cell + side.xyx), Chance(cell + side.yyx));
  vec4 high = vec4(Chance(cell + side.xxy), Chance(cell + side.yxy), Chance(cell + side.xyy), Chance(cell + side.yyy));
  vec4 both = mix(low, high, share.z);
  vec2 pair = mix(both.xz, both.yw, share.x);
  return mix(pair.x, pair.y, share.y);
}
