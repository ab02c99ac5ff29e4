#pragma once
#include "engine/base/Curve.h"
#include "engine/base/Lanes.h"
#include "engine/render/ColorBytes.h"
#include "engine/render/particles/EmissionShape.h"
#include "engine/render/particles/Gradient.h"
#include "engine/render/Renderer.h"

namespace Engine {

/// An inclusive range from which each particle takes a random value. A single number is a constant.
struct ParticleRange {
  float Least = 0;
  float Most = 0;

  ParticleRange() = default;
  ParticleRange(float always) : Least(always), Most(always) {}
  ParticleRange(float least, float most) : Least(least), Most(most) {}
  float Sample() const;

  RECORD(Least, Most)
};

/// Particles emitted all at once, `Time` seconds after the emission starts.
struct ParticleBurst {
  float Time = 0;
  int Count = 0;

  RECORD(Time, Count)
};

/// Sparks, smoke and glows: billboards that are emitted from a shape, then move, change and fade.
///
/// All fields may be changed while it plays. A pooled effect keeps its changed fields, so each use must set the ones it
/// needs.
class ParticleSystem : public Renderer {
public:
  ParticleSystem() { ReceiveShadows = CastShadows = false; }

  /// Seconds of emission. Then it restarts or, without `Looping`, stops once the last burst has been emitted.
  float Duration = 5;
  bool Looping = true;
  /// Whether it restarts, without particles, whenever its object is activated.
  bool PlayOnActivation = true;

  /// Particles per second.
  float Rate = 10;
  std::vector<ParticleBurst> Bursts;
  int MaxParticles = 1000;
  EmissionShape Shape;

  ParticleRange StartLifetime{5};
  ParticleRange StartSpeed{5};
  ParticleRange StartSize{1};
  ParticleRange StartRotation{0};  // degrees
  Color StartColor;

  /// Multipliers of a particle's start values over its life, from 0 to 1. No effect without keys.
  Curve SizeOverLife;
  Curve SpeedOverLife;
  Gradient ColorOverLife;
  /// Degrees per second.
  ParticleRange Spin{0};
  /// As a multiple of Earth's gravity.
  float Gravity = 0;
  /// If true, particles stay behind when the object moves; otherwise they move with it. The object's scale applies to
  /// sizes, shapes and speeds either way.
  bool WorldSpace = false;
  /// Stretches a particle along its velocity by the distance it travels in this many seconds, to make streaks.
  float Stretch = 0;
  /// If true, the quads are horizontal, like rings on the ground, instead of facing the camera.
  bool Lying = false;

  /// Starts emitting, in this system and those of child objects.
  void Play();
  /// Stops emitting, in this system and those of child objects. Live particles finish.
  void Stop();
  /// Whether it is emitting or has live particles. False while its object is inactive.
  bool IsPlaying() const { return IsActive() && (_isEmitting || !_particles.empty()); }
  int ParticleCount() const { return static_cast<int>(_particles.size()); }

  Bounds WorldBounds() const override;
  void Collect(DrawList& list) const override;

  RECORD(Duration, Looping, PlayOnActivation, Rate, Bursts, MaxParticles, Shape, StartLifetime, StartSpeed, StartSize,
         StartRotation, StartColor, SizeOverLife, SpeedOverLife, ColorOverLife, Spin, Gravity, WorldSpace, Stretch,
         Lying, _materials)

protected:
  void Enabled() override;
  void Disabled() override;
  void Update() override;

private:
  struct Particle {
    Lanes Position;
    Lanes Velocity;  // before `SpeedOverLife` is applied
    float Life;      // from 0 to 1
    float Aging;     // increase of Life per second
    float Size;
    float Rotation;  // radians
    float Spin;
    ColorBytes Tint;
  };

  void Begin();
  void Emit(float seconds);
  void Spawn(float age, const Matrix4& toWorld);
  void Move(float seconds);

  std::vector<Particle> _particles;
  Bounds _bounds;  // of the particles, in simulation space
  bool _isEmitting = false;
  float _time = 0;             // seconds since the emission or its current loop started
  float _pendingEmission = 0;  // fraction of a particle carried over to the next frame
};

}  // namespace Engine
