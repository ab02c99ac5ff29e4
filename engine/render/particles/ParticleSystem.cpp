/*
 * Simulates particles on the CPU and turns them into camera-facing or horizontal quads. Begin and
 * Stop switch a flag; while it is set, Update emits after moving the live particles, and without
 * it Update only moves them until they die. Positions, velocities and _bounds are in simulation
 * space, which is the world or the object's local space depending on WorldSpace. Spawn converts
 * new particles for the first case, while WorldBounds and Collect convert at the end for the
 * second.
 */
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

/// A lookup table of a curve or gradient over a particle's life, since thousands of particles sample it every frame.
template <class T>
class LifeTable {
public:
  template <class F>
  explicit LifeTable(F&& evaluate) {
    // Both ends are sampled, hence the extra entry: 0, 1/64, 2/64 and so on up to exactly 1.
    for (int i = 0; i <= Steps; i++) _values[i] = evaluate(static_cast<float>(i) / Steps);
  }
  // Rounds to the nearest entry, so a life of 0.26 gives 17.14 and reads entry 17. The upper limit
  // is needed because Move samples particles whose life has just passed 1, before it erases them.
  const T& At(float life) const { return _values[std::min(static_cast<int>(life * Steps + 0.5f), Steps)]; }

private:
  static constexpr int Steps = 64;
  std::array<T, Steps + 1> _values;
};

float FactorAt(const Curve& curve, float life) { return curve.Keys.empty() ? 1 : curve.Evaluate(life); }

float MaxScale(Vector3 scale) { return std::max({std::abs(scale.x), std::abs(scale.y), std::abs(scale.z)}); }

/// One integer comparison; comparing the arrays compiles to a function call.
bool AreEqual(ColorBytes a, ColorBytes b) { return std::bit_cast<uint32_t>(a) == std::bit_cast<uint32_t>(b); }

ColorBytes Tinted(ColorBytes tint, const Color& color) {
  ColorBytes result = ToBytes(color.ToVector());
  // Adding 127 makes the division by 255 round to nearest. A tint of 255 leaves a channel
  // unchanged.
  for (size_t i = 0; i < result.size(); i++) result[i] = static_cast<uint8_t>((result[i] * tint[i] + 127) / 255);
  return result;
}

/// An upper bound on the number of particles alive at once.
size_t MaxLiveCount(const ParticleSystem& system) {
  float life = system.StartLifetime.Most;
  // A particle can outlive several loops, and each adds its bursts again. A lifetime of 5 with a
  // duration of 2 gives floor(2.5) + 1 = 3 overlapping loops.
  float loops = system.Looping && system.Duration > 0 ? std::floor(life / system.Duration) + 1 : 1;
  float count = system.Rate * life + 1;
  for (const ParticleBurst& burst : system.Bursts) count += float(burst.Count) * loops;
  return size_t(std::min(count, float(system.MaxParticles)));
}

/// A quad's half diagonals: from its centre to the upper right and to the lower right corner.
struct Diagonals {
  Lanes Rising;
  Lanes Falling;
};

// Works without a rotation axis because the two diagonals are perpendicular and equally long. At
// 90 degrees the rising one becomes minus the falling one: (1, 1) turns into (-1, 1).
Diagonals Rotated(const Diagonals& quad, float angle) {
  float cosine = std::cos(angle), sine = std::sin(angle);
  return {quad.Rising * cosine - quad.Falling * sine, quad.Falling * cosine + quad.Rising * sine};
}

/// A camera-facing quad stretched along a direction. Unchanged if the direction is zero.
Diagonals Stretched(const Diagonals& quad, Vector3 direction, Vector3 viewDirection, float half) {
  // The cross product is also zero when the particle moves straight along the line of sight, where
  // a streak would show no length.
  Vector3 side = Normalize(glm::cross(direction, viewDirection)) * half;
  if (side == Vector3(0)) return quad;
  // The quad ends up as long as the direction plus its own size. A direction of length 2 and a
  // half size of 0.5 give 1.5 each way, 3 in all.
  Vector3 up = direction * 0.5f + Normalize(direction) * half;
  return {ToLanes(side + up), ToLanes(side - up)};
}

}  // namespace

// A constant range takes no number from the random generator.
float ParticleRange::Sample() const { return Least == Most ? Least : Random::Range(Least, Most); }

void ParticleSystem::Play() {
  for (ParticleSystem* system : GetObject().FindAllInChildren<ParticleSystem>()) system->Begin();
}

void ParticleSystem::Stop() {
  // Only the flag changes, so Update keeps moving the live particles until they expire.
  for (ParticleSystem* system : GetObject().FindAllInChildren<ParticleSystem>(true)) system->_isEmitting = false;
}

void ParticleSystem::Begin() {
  // Playing a system that already emits must not reset its clock, or its bursts would repeat.
  if (_isEmitting) return;
  _isEmitting = true;
  _time = _pendingEmission = 0;
  _particles.reserve(MaxLiveCount(*this));  // avoids reallocating in later frames
}

void ParticleSystem::Enabled() {
  Renderer::Enabled();
  _particles.clear();
  // Must come before Begin, which returns at once while the flag is set.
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
  // Moving comes first because Spawn already advances new particles by their share of this frame.
  // In the other order they would move twice.
  Move(seconds);
  if (_isEmitting) Emit(seconds);
}

void ParticleSystem::Move(float seconds) {
  if (_particles.empty()) {
    _bounds = Bounds();
    return;
  }
  Vector3 gravityStep(0, -EarthGravity * Gravity * seconds, 0);
  // Local velocities are multiplied by the object's scale when drawn, so gravity is divided by it
  // here. The lower limit prevents a division by zero for an object scaled to nothing.
  if (!WorldSpace && Gravity != 0)
    gravityStep = GetTransform().DirectionToLocal(gravityStep) / std::max(MaxScale(GetTransform().Scale()), 1e-5f);

  LifeTable<float> speeds([&](float life) { return FactorAt(SpeedOverLife, life); });
  const Lanes velocityStep = ToLanes(gravityStep);
  // An inverted box, so that the first particle replaces both corners.
  Lanes lower = ToLanes(Vector3(1e9f)), upper = -lower;
  float maxSize = 0;
  bool hasDead = false;
  for (Particle& particle : _particles) {
    // Life advances first, so the speed factor is the one for the end of the frame. The factor
    // scales only this step and is not stored in Velocity, otherwise it would compound from frame
    // to frame.
    particle.Life += particle.Aging * seconds;
    hasDead |= particle.Life >= 1;
    particle.Velocity += velocityStep;
    particle.Position += particle.Velocity * (speeds.At(particle.Life) * seconds);
    particle.Rotation += particle.Spin * seconds;
    lower = particle.Position < lower ? particle.Position : lower;
    upper = particle.Position > upper ? particle.Position : upper;
    maxSize = std::max(maxSize, particle.Size);
  }
  // The flag spares a second pass over the particles in frames where none dies.
  if (hasDead) std::erase_if(_particles, [](const Particle& particle) { return particle.Life >= 1; });
  _bounds = _particles.empty()
                ? Bounds()
                : Bounds::FromCorners(Vector3(ToVector(lower)) - maxSize, Vector3(ToVector(upper)) + maxSize);
}

void ParticleSystem::Emit(float seconds) {
  Matrix4 toWorld = GetTransform().ToWorld();
  // The interval excludes its end, so a burst on a frame boundary fires once: one at 0.5 is
  // skipped by 0.48 to 0.5 and emitted by 0.5 to 0.52.
  auto spawnBursts = [&](float from, float to) {
    for (const ParticleBurst& burst : Bursts)
      if (burst.Time >= from && burst.Time < to)
        for (int i = 0; i < burst.Count; i++) Spawn(0, toWorld);
  };
  float end = _time + seconds;
  spawnBursts(_time, end);

  // A system that does not loop emits only up to its duration: at 4.98 of 5 seconds, a frame of
  // 0.05 counts as 0.02. The inner limit of 0 covers frames after the end that still wait for a
  // late burst.
  float rest = Looping ? seconds : std::min(seconds, std::max(Duration - _time, 0.0f));
  _pendingEmission += Rate * rest;
  // With a rate of 10 and 0.25 seconds, 2.5 particles are pending. Two spawn, with ages of 0.15
  // and 0.05 seconds, and 0.5 is carried over. The loop is entered only with a positive rate, so
  // the division is defined.
  while (_pendingEmission >= 1) {
    _pendingEmission--;
    Spawn(_pendingEmission / Rate, toWorld);  // spread over the frame, so that they do not clump
  }

  _time = end;
  auto isToCome = [this](const ParticleBurst& burst) { return burst.Time >= _time; };
  // Without looping, a burst later than Duration keeps the emission going until it has fired.
  if (_time < Duration || (!Looping && std::ranges::any_of(Bursts, isToCome))) return;
  _isEmitting = Looping;
  // Keeps the overshoot, so loops do not drift: 5.02 of 5 seconds becomes 0.02. The new loop's
  // bursts in that first 0.02 must then be emitted here, since the next frame starts after them.
  _time = Duration > 0 ? std::fmod(_time, Duration) : 0;
  if (Looping) spawnBursts(0, _time);
}

void ParticleSystem::Spawn(float age, const Matrix4& toWorld) {
  if (ParticleCount() >= MaxParticles) return;
  // The inverse is computed only when Shape.Body is set.
  std::optional<EmissionShape::Start> start = Shape.Sample(Shape.Body ? glm::inverse(toWorld) : Matrix4(1));
  if (!start) return;
  // The fourth component is 1 for the position and 0 for the velocity, so that the matrix
  // translates only the position.
  Vector4 position(start->Position, 1), velocity(start->Direction * StartSpeed.Sample(), 0);
  float size = StartSize.Sample();
  if (WorldSpace) {
    position = toWorld * position;
    velocity = toWorld * velocity;
    // In local space the size stays unscaled here, and Collect applies the scale.
    size *= MaxScale(GetTransform().Scale());
  }
  // Aging is the inverse of the lifetime: 5 seconds give 0.2 per second. The minimum lifetime
  // avoids a division by zero.
  Particle particle{ToLanes(position),
                    ToLanes(velocity),
                    0,
                    1 / std::max(StartLifetime.Sample(), 0.001f),
                    size,
                    glm::radians(StartRotation.Sample()),
                    glm::radians(Spin.Sample()),
                    ToBytes(StartColor.ToVector())};
  particle.Position += particle.Velocity * age;
  particle.Life = particle.Aging * age;
  if (particle.Life >= 1) return;
  // Grow the bounds now, since the particle is drawn before the next Move.
  Bounds box{Vector3(ToVector(particle.Position)), Vector3(particle.Size)};
  // Without live particles the old box describes nothing, so it is replaced rather than joined.
  _bounds = _particles.empty() ? box : _bounds.Joined(box);
  _particles.push_back(particle);
}

Bounds ParticleSystem::WorldBounds() const {
  return WorldSpace ? _bounds : _bounds.Transformed(GetTransform().ToWorld());
}

void ParticleSystem::Collect(DrawList& list) const {
  if (_particles.empty() || !list.IsVisible()) return;
  // Particles nearly always share one start colour, so the lookup table is built for it.
  const ColorBytes common = _particles.front().Tint;
  struct Appearance {
    float Size;
    ColorBytes Tint;
  };
  LifeTable<Appearance> appearances([&](float life) -> Appearance {
    return {FactorAt(SizeOverLife, life), Tinted(common, ColorOverLife.Evaluate(life))};
  });
  Matrix4 toWorld = WorldSpace ? Matrix4(1) : GetTransform().ToWorld();
  const Lanes alongX = ToLanes(toWorld[0]), alongY = ToLanes(toWorld[1]), alongZ = ToLanes(toWorld[2]),
              origin = ToLanes(toWorld[3]);
  const Vector3 across = Lying ? Right : list.ViewRight(), upwards = Lying ? Forward : list.ViewUp();
  // Diagonals of a quad with a half side of 1, scaled for each particle below.
  const Diagonals view{ToLanes(across + upwards), ToLanes(across - upwards)};
  const float halfScale = 0.5f * (WorldSpace ? 1 : MaxScale(GetTransform().Scale())), stretch = Stretch;

  SpriteVertex* vertex = list.AddSprites(_particles.size()).data();
  for (const Particle& particle : _particles) {
    Appearance appearance = appearances.At(particle.Life);
    // A particle with another start colour evaluates the gradient itself, since the table already
    // contains the common tint.
    if (!AreEqual(particle.Tint, common))
      appearance.Tint = Tinted(particle.Tint, ColorOverLife.Evaluate(particle.Life));
    float half = particle.Size * halfScale * appearance.Size;
    Lanes position = particle.Position;
    Lanes center = origin + alongX * position[0] + alongY * position[1] + alongZ * position[2];
    Diagonals quad{view.Rising * half, view.Falling * half};
    if (particle.Rotation != 0) quad = Rotated(quad, particle.Rotation);
    // Stretching builds the quad anew from the direction, so the rotation survives only where
    // Stretched returns its input.
    if (stretch > 0) {
      Vector4 direction = toWorld * ToVector(particle.Velocity) * stretch;
      quad = Stretched(quad, direction, Vector3(ToVector(center)) - list.ViewPosition(), half);
    }
    // The corners go lower left, lower right, upper left, upper right, with V pointing up.
    vertex[0] = {ToVector(center - quad.Rising), {0, 0}, appearance.Tint};
    vertex[1] = {ToVector(center + quad.Falling), {1, 0}, appearance.Tint};
    vertex[2] = {ToVector(center - quad.Falling), {0, 1}, appearance.Tint};
    vertex[3] = {ToVector(center + quad.Rising), {1, 1}, appearance.Tint};
    vertex += 4;
  }
}

}  // namespace Engine
