#include "engine/render/particles/ParticleSystem.h"

#include "engine/base/Random.h"
#include "engine/render/frame/DrawList.h"
#include "engine/render/MaterialField.h"
#include "engine/scene/SceneObject.h"
#include "engine/tasks/Clock.h"

namespace Engine {

DESCRIBE(ParticleRange)
DESCRIBE(ParticleBurst)
DESCRIBE(ParticleSystem)

namespace {

constexpr float EarthGravity = 9.81f;

/// A curve or gradient, worked out ahead for so many moments of a life: two thousand particles ask each frame.
template <class T>
class LifeTable {
public:
  template <class F>
  explicit LifeTable(F&& evaluate) {
    for (int i = 0; i <= Steps; i++) _values[i] = evaluate(static_cast<float>(i) / Steps);
  }
  const T& At(float life) const { return _values[std::min(static_cast<int>(life * Steps + 0.5f), Steps)]; }

private:
  static constexpr int Steps = 64;
  std::array<T, Steps + 1> _values;
};

float ShareAt(const Curve& curve, float life) { return curve.Keys.empty() ? 1 : curve.Evaluate(life); }

float Widest(Vector3 scale) { return std::max({std::abs(scale.x), std::abs(scale.y), std::abs(scale.z)}); }

using Bytes = std::array<uint8_t, 4>;

Bytes ToBytes(const Color& color) {
  Vector4 bytes = glm::clamp(color.ToVector(), 0.0f, 1.0f) * 255.0f + 0.5f;
  return {static_cast<uint8_t>(bytes.x), static_cast<uint8_t>(bytes.y), static_cast<uint8_t>(bytes.z),
          static_cast<uint8_t>(bytes.w)};
}

Bytes Tinted(Bytes tint, const Color& color) {
  Bytes result = ToBytes(color);
  for (size_t i = 0; i < result.size(); i++) result[i] = static_cast<uint8_t>((result[i] * tint[i] + 127) / 255);
  return result;
}

}  // namespace

float ParticleRange::Draw() const { return Least == Most ? Least : Random::Range(Least, Most); }

void ParticleSystem::Play() {
  for (ParticleSystem* system : GetObject().FindAllInChildren<ParticleSystem>()) system->Begin();
}

void ParticleSystem::Stop() {
  for (ParticleSystem* system : GetObject().FindAllInChildren<ParticleSystem>(true)) system->_isEmitting = false;
}

void ParticleSystem::Begin() {
  if (_isEmitting) return;
  _isEmitting = true;
  _time = _owed = 0;
}

void ParticleSystem::Enabled() {
  Renderer::Enabled();
  _particles.clear();
  _isEmitting = false;
  if (PlayOnActivation) Begin();
}

void ParticleSystem::Disabled() {
  Renderer::Disabled();
  _particles.clear();
  _isEmitting = false;
}

void ParticleSystem::Update() {
  float seconds = Clock::Delta();
  Move(seconds);
  if (_isEmitting) Emit(seconds);
}

void ParticleSystem::Move(float seconds) {
  Vector3 pull(0, -EarthGravity * Gravity * seconds, 0);
  if (!WorldSpace && Gravity != 0)
    pull = GetTransform().DirectionToLocal(pull) / std::max(Widest(GetTransform().Scale()), 1e-5f);

  LifeTable<float> speeds([&](float life) { return ShareAt(SpeedOverLife, life); });
  Vector3 least(1e9f), most(-1e9f);
  float widest = 0;
  bool hasDead = false;
  for (Particle& particle : _particles) {
    particle.Life += particle.Aging * seconds;
    hasDead |= particle.Life >= 1;
    particle.Velocity += pull;
    particle.Position += particle.Velocity * (speeds.At(particle.Life) * seconds);
    particle.Rotation += particle.Spin * seconds;
    least = glm::min(least, particle.Position);
    most = glm::max(most, particle.Position);
    widest = std::max(widest, particle.Size);
  }
  if (hasDead) std::erase_if(_particles, [](const Particle& particle) { return particle.Life >= 1; });
  _bounds = _particles.empty() ? Bounds() : Bounds::FromCorners(least - widest, most + widest);
}

void ParticleSystem::Emit(float seconds) {
  Matrix4 toWorld = GetTransform().ToWorld();
  float end = _time + seconds;
  for (const ParticleBurst& burst : Bursts)
    if (burst.Time >= _time && burst.Time < end)
      for (int i = 0; i < burst.Count; i++) Spawn(0, toWorld);

  float rest = Looping ? seconds : std::min(seconds, std::max(Duration - _time, 0.0f));
  _owed += Rate * rest;
  while (_owed >= 1) {
    _owed--;
    Spawn(_owed / Rate, toWorld);  // born since the last frame, so they do not come in clumps
  }

  _time = end;
  if (_time < Duration) return;
  _time = Duration > 0 ? std::fmod(_time, Duration) : 0;
  _isEmitting = Looping;
}

void ParticleSystem::Spawn(float age, const Matrix4& toWorld) {
  if (ParticleCount() >= MaxParticles) return;
  std::optional<EmissionShape::Start> start = Shape.Draw(Shape.Body ? glm::inverse(toWorld) : Matrix4(1));
  if (!start) return;
  Particle particle{start->Position,
                    start->Direction * StartSpeed.Draw(),
                    0,
                    1 / std::max(StartLifetime.Draw(), 0.001f),
                    StartSize.Draw(),
                    glm::radians(StartRotation.Draw()),
                    glm::radians(Spin.Draw()),
                    ToBytes(StartColor)};
  if (WorldSpace) {
    particle.Position = Vector3(toWorld * Vector4(particle.Position, 1));
    particle.Velocity = Vector3(toWorld * Vector4(particle.Velocity, 0));
    particle.Size *= Widest(GetTransform().Scale());
  }
  particle.Position += particle.Velocity * age;
  particle.Life = particle.Aging * age;
  if (particle.Life < 1) _particles.push_back(particle);
}

Bounds ParticleSystem::WorldBounds() const {
  return WorldSpace ? _bounds : _bounds.Transformed(GetTransform().ToWorld());
}

void ParticleSystem::Collect(DrawList& list) const {
  if (_particles.empty() || !list.IsSeen()) return;
  // Nearly always all have begun in one colour.
  const Bytes common = _particles.front().Tint;
  struct Look {
    float Size;
    Bytes Tint;
  };
  LifeTable<Look> looks([&](float life) -> Look {
    return {ShareAt(SizeOverLife, life), Tinted(common, ColorOverLife.Evaluate(life))};
  });
  Matrix4 toWorld = WorldSpace ? Matrix4(1) : GetTransform().ToWorld();
  Vector3 alongX(toWorld[0]), alongY(toWorld[1]), alongZ(toWorld[2]), origin(toWorld[3]);
  float halfScale = 0.5f * (WorldSpace ? 1 : Widest(GetTransform().Scale()));
  // From the middle of a picture to its upper right and lower right corner.
  const Vector3 across = Lying ? Right : list.ViewRight(), upwards = Lying ? Forward : list.ViewUp();
  const Vector3 viewRising = across + upwards, viewFalling = across - upwards;
  const float stretch = Stretch;

  SpriteVertex* corner = list.AddSprites(_particles.size()).data();
  for (const Particle& particle : _particles) {
    Look look = looks.At(particle.Life);
    if (particle.Tint != common) look.Tint = Tinted(particle.Tint, ColorOverLife.Evaluate(particle.Life));
    float half = particle.Size * halfScale * look.Size;
    const Vector3& place = particle.Position;
    Vector3 middle = origin + alongX * place.x + alongY * place.y + alongZ * place.z;
    Vector3 rising = viewRising * half, falling = viewFalling * half;
    if (particle.Rotation != 0) {
      float cosine = std::cos(particle.Rotation) * half, sine = std::sin(particle.Rotation) * half;
      rising = viewRising * cosine - viewFalling * sine;
      falling = viewFalling * cosine + viewRising * sine;
    }
    if (stretch > 0) {
      Vector3 way = Vector3(toWorld * Vector4(particle.Velocity, 0)) * stretch;
      Vector3 side = Normalize(glm::cross(way, middle - list.ViewPosition()));
      if (!IsZero(side)) {
        Vector3 up = way * 0.5f + Normalize(way) * half;
        rising = side * half + up;
        falling = side * half - up;
      }
    }
    corner[0] = {middle - rising, {0, 0}, look.Tint};
    corner[1] = {middle + falling, {1, 0}, look.Tint};
    corner[2] = {middle - falling, {0, 1}, look.Tint};
    corner[3] = {middle + rising, {1, 1}, look.Tint};
    corner += 4;
  }
}

}  // namespace Engine
