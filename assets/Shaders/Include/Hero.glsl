// What comes between the camera and the hero makes way for him.
#value vec4 _PlayerPosition 0 0 0 1

#fragment
bool HasHero() { return _PlayerPosition.w < 1.0; }

// How far beside the hero's middle a point is seen, in metres where he stands, and how much of the way to him it is.
vec2 SeenFromHero(vec3 point) {
  vec3 view = _PlayerPosition.xyz + vec3(0, 1, 0) - _CameraPosition.xyz, way = point - _CameraPosition.xyz;
  float depth = dot(way, view) / dot(view, view);
  return vec2(distance(way / depth, view), depth);
}

// What flies in the air before him or on him is seen through, or he would be lost in every fight.
float Thinness(vec3 point) {
  vec2 seen = SeenFromHero(point);
  return HasHero() ? mix(0.25, 1.0, max(smoothstep(0.6, 1.4, seen.x), smoothstep(1.0, 1.06, seen.y))) : 1.0;
}
