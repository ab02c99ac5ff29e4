#pragma once
#include "Fighters.h"
#include "PracticeField.h"

namespace Features {

/// The practice field with everything by which units think for themselves. Its Fighters are two teams of them.
class ThinkingField : public PracticeField {
public:
  /// Knows these minds besides those of the game.
  explicit ThinkingField(List<std::shared_ptr<Network::Shared::Configs::AI::UnitAIConfig>> minds = {});

  /// Lets the game go on, and the fallen rise.
  void Fight(float seconds, float frame = 0.02f);
};

}  // namespace Features
