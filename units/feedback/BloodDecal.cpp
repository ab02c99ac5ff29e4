#include "units/feedback/BloodDecal.h"

#include "engine/base/Random.h"
#include "engine/physics/Physics.h"
#include "engine/scene/MeshFilter.h"
#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"

namespace Features::Death {

DESCRIBE(BloodDecal)

namespace {

constexpr float Invisible = 1, Spread = 0.4f;

struct Ground {
  Vector3 Position;
  Vector3 Normal;
};

/// The ground below a point: flat where all rays of a small bundle strike it, else as the middle one finds it.
std::optional<Ground> FindGround(Vector3 start) {
  constexpr float Reach = 10;
  constexpr std::array<Vector3, 3> Sides{{{0, -1, 0.6f}, {0.6f, -1, 0}, {-0.3f, -1, -0.3f}}};
  uint32_t ground = Layers::Mask({"Terrain"});
  auto middle = Physics::Raycast(start, -Up, Reach, ground);
  if (!middle) return std::nullopt;

  std::array<Vector3, 3> struck;
  for (size_t i = 0; i < Sides.size(); i++) {
    auto hit = Physics::Raycast(start, Sides[i], Reach, ground);
    if (!hit) return Ground{middle->Point, middle->Normal};
    struck[i] = hit->Point;
  }
  Vector3 normal = glm::cross(struck[1] - struck[0], struck[2] - struck[0]);
  return Ground{middle->Point, IsZero(normal) ? Up : Normalize(normal)};
}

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
  constexpr float Height = 0.05f, Jitter = 0.02f;  // so that no two lie in one plane
  Transform& transform = GetTransform();
  std::optional<Ground> ground = FindGround(transform.Position() + Up);
  if (!ground) return;
  Vector3 forward = FromAxis(Up, yaw) * Forward;
  forward -= ground->Normal * glm::dot(forward, ground->Normal);
  transform.SetPose(ground->Position + Up * (Height + Random::Range(-Jitter, Jitter)),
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
