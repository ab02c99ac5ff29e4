/*
 * Lays out light probes for a room and fills a scene's probes with light. Probes near walkable
 * ground start from the ambient light, then each light in turn is added to all of them, spread
 * over frames as a coroutine.
 */
#include "world/dungeon/LightProbes.h"

#include "engine/navigation/Navigation.h"
#include "engine/tasks/Wait.h"

namespace Features::Dungeon {

namespace {

void AddLight(const Light& light, Vector3 place, LightProbe& probe) {
  const Transform& source = light.GetTransform();
  if (light.Type == LightType::Directional) return probe.AddDirectional(-source.Forward(), light.Tint, light.Intensity);
  Vector3 way = source.Position() - place;
  // Fades with the squared distance but never reaches zero: 1 at the light, about 0.14 at half its
  // range and 1/26 at its full range.
  float share = 1 / (1 + 25 * glm::dot(way, way) / (light.Range * light.Range));
  probe.AddDirectional(Normalize(way), light.Tint, light.Intensity * share);
}

}  // namespace

std::vector<Vector3> ProbesOfRoom(Vector2 roomSize) {
  constexpr int Rows = 4;
  constexpr float Height = 1;  // a unit's chest height
  std::vector<Vector3> places;
  for (int row = 0; row < Rows; row++)
    for (int column = 0; column < Rows; column++) {
      // Centres of a 4 by 4 grid: a width of 22.4 gives -8.4, -2.8, 2.8 and 8.4, so the spacing of
      // 5.6 continues into the next room.
      Vector2 place = ((Vector2(column, row) + 0.5f) / float(Rows) - 0.5f) * roomSize;
      places.emplace_back(place.x, Height, place.y);
    }
  return places;
}

Task<> CalculateLightProbes(Handle<SceneLight> scene, std::vector<Handle<Light>> lights) {
  constexpr float FarFromGround = 10;
  constexpr size_t AtOnce = 11;
  // Lights nearest the world's origin come first; squared distances give the same order without a
  // root.
  std::ranges::stable_sort(lights, {}, [](const Handle<Light>& light) {
    Vector3 place = light->GetTransform().Position();
    return glm::dot(place, place);
  });
  std::vector<size_t> used;
  const std::vector<Vector3>& places = scene->ProbePositions();
  for (size_t i = 0; i < places.size(); i++) {
    bool isUsed = Navigation::Nearest(places[i], FarFromGround).has_value();
    scene->Probes[i] = isUsed ? scene->AmbientProbe() : LightProbe();
    if (isUsed) used.push_back(i);
  }
  for (size_t done = 0; done < lights.size(); done++) {
    // Lights 0 to 10 share one frame. With 14 lights, the last three take a frame each.
    if (done >= AtOnce) co_await NextFrame();
    if (!scene || !lights[done]) co_return;  // the dungeon is gone
    for (size_t i : used) AddLight(*lights[done], scene->ProbePositions()[i], scene->Probes[i]);
  }
}

}  // namespace Features::Dungeon
