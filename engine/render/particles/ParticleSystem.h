#pragma once
#include "engine/base/Curve.h"
#include "engine/base/Lanes.h"
#include "engine/render/ColorBytes.h"
#include "engine/render/particles/EmissionShape.h"
#include "engine/render/particles/Gradient.h"
#include "engine/render/Renderer.h"

namespace Engine {

/// A number that is drawn anew for each particle, both ends included. One number alone means always that one.
struct ParticleRange {
  float Least = 0;
  float Most = 0;

  ParticleRange() = default;
  ParticleRange(float always) : Least(always), Most(always) {}
  ParticleRange(float least, float most) : Least(least), Most(most) {}
  float Sample() const;

  RECORD(Least, Most)
};

/// Particles that come all at once, so many seconds after the emission began.
struct ParticleBurst {
  float Time = 0;
  int Count = 0;

  RECORD(Time, Count)
};

/// Sparks, smoke and glows: small pictures that are born in a shape, fly, change and fade.
///
/// Everything here may be set while it plays. What a pooled effect was given stays with it, so each use sets again what
/// it needs.
class ParticleSystem : public Renderer {
public:
  ParticleSystem() { ReceiveShadows = CastShadows = false; }

  /// Seconds of emission; then it begins anew or, when `Looping` is off, ends as soon as the last burst has come.
  float Duration = 5;
  bool Looping = true;
  /// Whether it plays whenever its object becomes active, each time from nothing.
  bool PlayOnActivation = true;

  /// Particles a second.
  float Rate = 10;
  std::vector<ParticleBurst> Bursts;
  int MaxParticles = 1000;
  EmissionShape Shape;

  ParticleRange StartLifetime{5};
  ParticleRange StartSpeed{5};
  ParticleRange StartSize{1};
  ParticleRange StartRotation{0};  // degrees
  Color StartColor;

  /// Shares of what a particle began with, over its life from 0 to 1. Without keys nothing changes.
  Curve SizeOverLife;
  Curve SpeedOverLife;
  Gradient ColorOverLife;
  /// Degrees a second.
  ParticleRange Spin{0};
  /// As a share of the earth's.
  float Gravity = 0;
  /// On: particles stay behind when the object moves. Off: they move with it. Sizes, shapes and speeds grow with the
  /// object either way.
  bool WorldSpace = false;
  /// How many seconds of its way a particle is drawn long: sparks become streaks.
  float Stretch = 0;
  /// On: the pictures lie flat, as rings on the ground do, in place of facing the camera.
  bool Lying = false;

  /// Begins to emit, here and in the systems below this object.
  void Play();
  /// Ends the emission here and below. Living particles finish.
  void Stop();
  /// Whether it emits or particles are alive. Never while its object is inactive.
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
    Lanes Velocity;  // without the share of `SpeedOverLife`
    float Life;      // from 0 to 1
    float Aging;     // of that a second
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
  Bounds _bounds;  // of the particles, in their space
  bool _isEmitting = false;
  float _time = 0;             // since the emission began
  float _pendingEmission = 0;  // the share of a particle that the rate has not filled yet
};

}  // namespace Engine
