#pragma once
#include "ai/tree/UnitBehaviourBuilder.h"
#include "world/boss/UterusTasks.h"

namespace Features::AI {

/// The boss of the last level. It keeps its place and looks where it has always looked: who comes near is struck, and
/// the others are reached by its arts.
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
