/*
 * Draws a flat square on the ground and animates its alpha cutoff, so that the blood spreads,
 * rests and shrinks away. Play first projects the decal and then turns it, because TurnTo reads
 * the up direction that the projection has left in the transform.
 */
#include "units/feedback/BloodDecal.h"

#include "engine/scene/MeshFilter.h"
#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"

namespace Features::Death {

DESCRIBE(BloodDecal)

namespace {

constexpr float Invisible = 1, Spread = 0.4f;

std::unique_ptr<Mesh> MakeFlatSquare() {
  MeshData data;
  data.Positions = {{-0.5f, 0, -0.5f}, {0.5f, 0, -0.5f}, {-0.5f, 0, 0.5f}, {0.5f, 0, 0.5f}};
  data.Normals.assign(4, Up);
  data.Uvs = {{0, 0}, {1, 0}, {0, 1}, {1, 1}};
  // Both triangles are wound so that they face up, like the normals.
  data.Indices = {0, 2, 1, 2, 3, 1};
  return std::make_unique<Mesh>(std::move(data));
}

}  // namespace

void BloodDecal::Created() {
  GetObject().Get<MeshFilter>().SetMesh(MakeFlatSquare());
  SetupDecal();  // no projection yet: it is invisible until Play, which projects it
}

void BloodDecal::SetupDecal() { SetCutoff(Invisible); }

Task<> BloodDecal::Play(float yaw) {
  ProjectDecal();
  TurnTo(yaw);
  co_await FadeCutoff(Invisible, Spread, _fadeIn);
  // With the default values the decal rests for 8 - 0.3 - 2 = 5.7 seconds. Fades longer than the
  // lifetime leave no rest, and the decal then outlasts it.
  co_await Delay(std::max(0.0f, _lifetime - _fadeIn - _fadeOut));
  co_await FadeCutoff(Spread, Invisible, _fadeOut);
}

void BloodDecal::Play(std::function<void()> onStop, float yaw) {
  _routine.Stop();
  _routine = TasksWhileActive().Run(PlayAndCall(std::move(onStop), yaw));
}

Task<> BloodDecal::PlayAndCall(std::function<void()> onStop, float yaw) {
  co_await Play(yaw);
  if (onStop) onStop();
}

void BloodDecal::TurnTo(float yaw) {
  Vector3 normal = GetTransform().Up(), forward = FromAxis(Up, yaw) * Forward;
  // Taking away the part of forward along the normal keeps the decal flat on a slope while it
  // still faces along the yaw.
  GetTransform().SetRotation(LookRotation(forward - normal * glm::dot(forward, normal), normal));
}

void BloodDecal::SetCutoff(float cutoff) {
  static const PropertyId property("_Cutoff");
  _renderer->Values.SetFloat(property, cutoff);
}

Task<> BloodDecal::FadeCutoff(float from, float to, float seconds) {
  // Even a fade of 0 seconds takes one frame, which sets the final cutoff and avoids the division
  // by zero.
  for (float elapsed = 0; elapsed <= seconds;) {
    co_await NextFrame();
    elapsed += Clock::Delta();
    SetCutoff(seconds > 0 ? Lerp(from, to, elapsed / seconds) : to);
  }
}

}  // namespace Features::Death
