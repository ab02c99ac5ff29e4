#pragma once
#include "engine/physics/Collider.h"
#include "engine/render/particles/ParticleSystem.h"
#include "units/combat/ProjectileViews.h"

namespace Features::Player::Skills::Views {

/// An effect that fades in and out: a wall of wind that stops projectiles, the stars of a stun.
class WindWallEffect : public ProjectileBlockerView {
public:
  void Play() override;
  Task<> Stop() override;

  RECORD(_wallsRenderers, _particleSystems, _collider, _fadeInDuration, _fadeOutDuration)

protected:
  void Created() override;

  std::vector<Handle<Renderer>> _wallsRenderers;
  std::vector<Handle<ParticleSystem>> _particleSystems;
  Optional<Handle<Collider>> _collider;
  float _fadeInDuration = 0.5f;  // seconds
  float _fadeOutDuration = 0.5f;

private:
  Task<> FadeIn();
  bool IsPlaying() const;

  std::vector<Color> _initialColors;  // of the renderers
  TaskHandle _fadeIn;
};

}  // namespace Features::Player::Skills::Views
