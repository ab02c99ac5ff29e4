#pragma once
#include "engine/render/particles/ParticleSystem.h"
#include "units/interaction/CustomInteractablesService.h"

namespace Features::Chests {

/// A chest, which glows until somebody opens it.
class ChestView : public Player::CustomInteractableView {
public:
  /// Lets the lid spring open. What lies in the chest comes out on the way.
  void Open(std::function<void()> onDrop);

  RECORD(_coverTransform, _openedEuler, _glowEffect, _openedEffect)

protected:
  void Created() override { _glowEffect->Play(); }

private:
  Task<> OpenLid(std::function<void()> onDrop);

  Handle<Transform> _coverTransform;
  Vector3 _openedEuler{0};
  Handle<ParticleSystem> _glowEffect;
  Handle<ParticleSystem> _openedEffect;
};

}  // namespace Features::Chests
