#pragma once
#include "ai/tree/Blackboard.h"
#include "ai/tree/Task.h"
#include "skills/casting/SkillsService.h"

namespace Features::AI {

using Player::Skills::SkillsService;

/// Succeeds when the unit's skill is ready, and nothing keeps the unit from casting it.
class CanUseSkill : public Task {
public:
  CanUseSkill(const OwnerData& owner, const SkillData& skill, const SkillsService& skillsService)
      : _owner(owner), _skill(skill), _skillsService(skillsService) {}
  TaskResult Tick(float deltaTime) override;

private:
  const OwnerData& _owner;
  const SkillData& _skill;
  const SkillsService& _skillsService;
};

/// Starts a cast. The cast continues even if the behaviour tree is destroyed.
class StartUseSkillTask : public Task {
public:
  StartUseSkillTask(const OwnerData& owner, SkillData& skill, SkillsService& skillsService)
      : _owner(owner), _skill(skill), _skillsService(skillsService) {}
  TaskResult Tick(float deltaTime) override;

private:
  Engine::Task<> Use();

  const OwnerData& _owner;
  SkillData& _skill;
  SkillsService& _skillsService;
  Tasks _tasks;
};

}  // namespace Features::AI
