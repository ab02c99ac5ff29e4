/*
 * Declares the owner of the skill models. It alone can write to them: callers get a list of
 * pointers to const, and the private handlers make the changes.
 */
#pragma once
#include "shared/rules/hero/SkillsService.h"
#include "skills/learning/IReadOnlySkillsModel.h"

namespace Features::Player::Skills::Model {

/// Keeps the skill models up to date as the hero learns skills and puts them into slots.
class SkillsModel : public IReadOnlySkillsModel {
public:
  using SharedSkillsService = Backend::Shared::Services::Skills::SkillsService;

  SkillsModel(const Units::StatsService& statsService, SkillsService& skillsService,
              const LocalizationService& localizationService, const SkillsConfig& skillsConfig,
              SharedSkillsService& sharedSkillsService);

  const std::vector<std::shared_ptr<IReadOnlySkillModel>>& Skills() const override { return _readOnlySkills; }
  const IReadOnlyReactiveValue<int32_t>& SkillPoints() const override { return _skillPoints; }

private:
  void OnSlotUpdated(int32_t slotIndex, SkillType type, const Text& skillId);
  void OnSkillUpgraded(const Text& skillId, int32_t level);

  std::vector<std::shared_ptr<SkillModel>> _skills;
  // Points to the same objects as _skills, in the same order. A vector of pointers to non-const
  // doesn't convert to this type, so a second one is kept and can be returned by reference.
  std::vector<std::shared_ptr<IReadOnlySkillModel>> _readOnlySkills;
  ReactiveValue<int32_t> _skillPoints;
  Subscriptions _subscriptions;
};

}  // namespace Features::Player::Skills::Model
