// What comes between the camera and the hero makes way for him.
#value vec4 _PlayerPosition 0 0 0 1
#value float _AlphaOverHero 0.25

#fragment
bool HasHero() { return _PlayerPosition.w < 1.0; }

// How far beside the hero's middle a point is seen, in metres where he stands, and how much of the way to him it is.
vec2 SeenFromHero(vec3 point) {
  vec3 view = _PlayerPosition.xyz + vec3(0, 1, 0) - _CameraPosition.xyz, direction = point - _CameraPosition.xyz;
  float depth = dot(direction, view) / dot(view, view);
  return vec2(distance(direction / depth, view), depth);
}

// What flies in the air before him or on him is seen through, or he would be lost in every fight. The
// materials of debuffs set _AlphaOverHero to 1, since the player has to see those on him.
float HeroFade(vec3 point) {
  vec2 seen = SeenFromHero(point);
  float clear = max(smoothstep(0.6, 1.4, seen.x), smoothstep(1.0, 1.06, seen.y));
  return HasHero() ? mix(_AlphaOverHero, 1.0, clear) : 1.0;
}
