#include "units/feedback/BloodDecal.h"

#include "engine/base/Random.h"
#include "engine/scene/Layers.h"
#include "engine/scene/MeshFilter.h"
#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"
#include "rendering/decals/GroundProjection.h"

namespace Features::Death {

DESCRIBE(BloodDecal)

namespace {

constexpr float Invisible = 1, Spread = 0.4f;

std::unique_ptr<Mesh> MakeFlatSquare() {
  MeshData data;
  data.Positions = {{-0.5f, 0, -0.5f}, {0.5f, 0, -0.5f}, {-0.5f, 0, 0.5f}, {0.5f, 0, 0.5f}};
  data.Normals.assign(4, Up);
  data.Uvs = {{0, 0}, {1, 0}, {0, 1}, {1, 1}};
  data.Indices = {0, 2, 1, 2, 3, 1};
  return std::make_unique<Mesh>(std::move(data));
}

}  // namespace

void BloodDecal::Created() {
  GetObject().Get<MeshFilter>().SetMesh(MakeFlatSquare());
  SetCutoff(Invisible);
}

Task<> BloodDecal::Play(float yaw) {
  SetCutoff(Invisible);
  LieDown(yaw);
  co_await FadeCutoff(Invisible, Spread, _fadeIn);
  co_await Delay(std::max(0.0f, _lifetime - _fadeIn - _fadeOut));
  co_await FadeCutoff(Spread, Invisible, _fadeOut);
}

void BloodDecal::LieDown(float yaw) {
  constexpr float Jitter = 0.02f;  // so that no two lie in one plane
  Transform& transform = GetTransform();
  uint32_t layers = Layers::Mask({"Terrain"});
  auto ground = Rendering::ProjectDecalOnSurface(transform.Position() + Up, layers);
  if (!ground) ground = Rendering::ProjectDecalOnSurfaceOneRay(transform.Position() + Up, layers);
  if (!ground) return;
  Vector3 forward = FromAxis(Up, yaw) * Forward;
  forward -= ground->Normal * glm::dot(forward, ground->Normal);
  transform.SetPose(ground->Position + Up * (Rendering::DecalHeight + Random::Range(-Jitter, Jitter)),
                    LookRotation(forward, ground->Normal));
}

void BloodDecal::SetCutoff(float cutoff) {
  static const PropertyId property("_Cutoff");
  _renderer->Values.SetFloat(property, cutoff);
}

Task<> BloodDecal::FadeCutoff(float from, float to, float seconds) {
  for (float elapsed = 0; elapsed < seconds;) {
    co_await NextFrame();
    elapsed += Clock::Delta();
    SetCutoff(Lerp(from, to, elapsed / seconds));
  }
}

}  // namespace Features::Death
