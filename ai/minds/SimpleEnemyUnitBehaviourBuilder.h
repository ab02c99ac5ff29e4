#pragma once
#include "ai/tree/UnitBehaviourBuilder.h"
#include "skills/casting/SkillsService.h"

namespace Features::AI {

using Player::Skills::SkillsService;

/// The usual enemy: it hunts and strikes, keeps away from who comes too near, casts its one skill when that makes
/// sense, and wanders about when nobody is there.
class SimpleEnemyUnitBehaviourBuilder : public UnitBehaviourBuilder {
public:
  SimpleEnemyUnitBehaviourBuilder(const MindKit& kit, SkillsService& skillsService);

private:
  void Build(UnitAIRoot& root, const UnitAIConfig& config) override;

  SkillsService& _skillsService;
  Subscriptions _subscriptions;
};

}  // namespace Features::AI
