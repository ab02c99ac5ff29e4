#pragma once
#include "ai/tree/UnitBehaviourBuilder.h"
#include "skills/casting/SkillsService.h"

namespace Features::AI {

using Player::Skills::SkillsService;

/// The standard enemy: it chases and attacks, flees from a target that comes too near, casts its one skill when the
/// skill's condition holds, and wanders when it has no target.
class SimpleEnemyUnitBehaviourBuilder : public UnitBehaviourBuilder {
public:
  SimpleEnemyUnitBehaviourBuilder(const MindKit& kit, SkillsService& skillsService);

private:
  void Build(UnitAIRoot& root, const UnitAIConfig& config) override;

  SkillsService& _skillsService;
  Subscriptions _subscriptions;
};

}  // namespace Features::AI
