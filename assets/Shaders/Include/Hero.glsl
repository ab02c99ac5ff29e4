// Helpers for fading out whatever is between the camera and the hero.
#value vec4 _PlayerPosition 0 0 0 1
#value float _AlphaOverHero 0.25

#fragment
bool HasHero() { return _PlayerPosition.w < 1.0; }

// x: a point's distance from the hero's centre as the camera sees it, in metres at the hero's depth. y: its depth as a
// fraction of the hero's.
vec2 SeenFromHero(vec3 point) {
  vec3 view = _PlayerPosition.xyz + vec3(0, 1, 0) - _CameraPosition.xyz, direction = point - _CameraPosition.xyz;
  float depth = dot(direction, view) / dot(view, view);
  return vec2(distance(direction / depth, view), depth);
}

// Alpha factor for effects in front of or on the hero, which would otherwise hide him in every fight.
// Debuff materials set _AlphaOverHero to 1, since the player has to see those on him.
float HeroFade(vec3 point) {
  vec2 seen = SeenFromHero(point);
  float clear = max(smoothstep(0.6, 1.4, seen.x), smoothstep(1.0, 1.06, seen.y));
  return HasHero() ? mix(_AlphaOverHero, 1.0, clear) : 1.0;
}
