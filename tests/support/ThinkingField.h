#pragma once
#include "Fighters.h"
#include "PracticeField.h"

namespace Features {

/// The practice field with the AI services. Its Fighters are two teams of AI units.
class ThinkingField : public PracticeField {
public:
  /// `minds` are AI settings in addition to those of the game.
  explicit ThinkingField(List<std::shared_ptr<Network::Shared::Configs::AI::UnitAIConfig>> minds = {});

  /// Runs the game, bringing back the dead.
  void Fight(float seconds, float frame = 0.02f);
};

}  // namespace Features
