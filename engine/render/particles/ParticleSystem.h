#pragma once
#include "engine/base/Curve.h"
#include "engine/render/particles/EmissionShape.h"
#include "engine/render/particles/Gradient.h"
#include "engine/render/Renderer.h"

namespace Engine {

/// A number drawn anew for each particle, between two ends.
struct ParticleRange {
  float Least = 0;
  float Most = 0;

  ParticleRange() = default;
  ParticleRange(float constant) : Least(constant), Most(constant) {}
  ParticleRange(float least, float most) : Least(least), Most(most) {}
};

/// Particles that come all at once.
struct ParticleBurst {
  float Time = 0;
  int Count = 0;
};

/// Sparks, smoke and glows: small pictures that are born in a shape, fly, change and fade.
///
/// Everything here may be set while it plays and counts for the particles born from then on. The values stay on a
/// pooled effect, so each use sets again what it needs.
class ParticleSystem : public Renderer {
public:
  /// Seconds of emission; then it begins again, or ends when `Looping` is off.
  float Duration = 5;
  bool Looping = true;
  /// Whether it plays by itself whenever its object becomes active, each time from nothing.
  bool PlayOnActivation = true;

  float Rate = 10;  // particles a second
  std::vector<ParticleBurst> Bursts;
  int MaxParticles = 1000;
  EmissionShape Shape;

  ParticleRange StartLifetime = 5;
  ParticleRange StartSpeed = 5;
  ParticleRange StartSize = 1;
  ParticleRange StartRotation = 0;  // degrees
  Color StartColor;

  /// Over the life of a particle, from 0 to 1. A curve without keys changes nothing.
  Curve SizeOverLife;
  Curve SpeedOverLife;
  Gradient ColorOverLife;
  float Spin = 0;     // degrees a second
  float Gravity = 0;  // share of 9.81 m/s²
  /// On: particles stay behind when the object moves. Off: they move with it.
  bool WorldSpace = false;
  /// How much longer a particle is drawn along its way, for each metre a second. 0 draws it round.
  float Stretch = 0;

  /// Begins to emit, as do the systems below this object.
  void Play();
  /// Ends the emission here and below. Living particles finish.
  void Stop();
  /// Whether it emits or particles are alive. Never while its object is inactive.
  bool IsPlaying() const;
  void Clear();
  int ParticleCount() const { return static_cast<int>(_particles.size()); }

  Bounds WorldBounds() const override;
  void Collect(DrawList& list) const override;
  void Enabled() override;
  void Disabled() override;
  void Update() override;

private:
  struct Particle {
    Vector3 Position;
    Vector3 Velocity;
    float Age;
    float Lifetime;
    float Size;
    float Rotation;
    Color Tint;
  };

  void Emit(float seconds);
  void Spawn(float age);
  void Move(float seconds);

  std::vector<Particle> _particles;
  Bounds _bounds;
  bool _emitting = false;
  float _time = 0;  // since the emission began
  float _owed = 0;  // the part of a particle that the rate has not yet filled
};

}  // namespace Engine
