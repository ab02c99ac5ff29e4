#pragma once
#include "engine/render/particles/ParticleSystem.h"
#include "units/interaction/CustomInteractablesService.h"

namespace Features::Chests {

/// A chest, which glows until somebody opens it.
class ChestView : public Player::CustomInteractableView {
public:
  /// Plays the lid's opening animation.
  void Open() { TasksWhileAlive().Run(OpenLid()); }
  /// Raised while the lid opens, at the moment when the loot should drop.
  Event<> ContentOut;

  RECORD(_coverTransform, _openedEuler, _glowEffect, _openedEffect)

protected:
  void Created() override { _glowEffect->Play(); }

private:
  Task<> OpenLid();

  Handle<Transform> _coverTransform;
  Vector3 _openedEuler{0};
  Handle<ParticleSystem> _glowEffect;
  Handle<ParticleSystem> _openedEffect;
};

}  // namespace Features::Chests
