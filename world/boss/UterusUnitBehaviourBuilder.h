#pragma once
#include "ai/tree/UnitBehaviourBuilder.h"
#include "world/boss/UterusTasks.h"

namespace Features::AI {

/// Builds the behaviour tree of the final boss. It neither moves nor turns: it strikes enemies in melee range, and
/// reaches the others with its abilities.
class UterusUnitBehaviourBuilder : public UnitBehaviourBuilder {
public:
  UterusUnitBehaviourBuilder(const MindKit& kit, Player::CameraController& cameraController,
                             Bosses::UterusArts& uterusArts, const Bosses::UterusStagesService& uterusStagesService);

private:
  void Build(UnitAIRoot& root, const UnitAIConfig& config) override;

  Player::CameraController& _cameraController;
  Bosses::UterusArts& _uterusArts;
  const Bosses::UterusStagesService& _uterusStagesService;
};

}  // namespace Features::AI
