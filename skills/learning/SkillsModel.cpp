/*
 * Builds a model for each configured skill and then lets the events of the shared skills service
 * drive it. The handlers decide nothing: they copy an accepted change into reactive values, which
 * inform the windows.
 */
#include "skills/learning/SkillsModel.h"

#include "core/container/Service.h"

namespace Features::Player::Skills::Model {

SkillsModel::SkillsModel(const Units::StatsService& statsService, SkillsService& skillsService,
                         const LocalizationService& localizationService, const SkillsConfig& skillsConfig,
                         SharedSkillsService& sharedSkillsService)
    : _skillPoints(sharedSkillsService.FreePoints()) {
  sharedSkillsService.SkillUpgraded.Subscribe(_subscriptions, this, &SkillsModel::OnSkillUpgraded);
  sharedSkillsService.SlotUpdated.Subscribe(_subscriptions, this, &SkillsModel::OnSlotUpdated);
  sharedSkillsService.PointsCountUpdated.Subscribe(_subscriptions,
                                                   [this](int32_t points) { _skillPoints.Set(points); });
  for (const SkillConfig& skill : skillsConfig.Data) {
    // This covers what was learned before; OnSkillUpgraded opens the followers of skills learned
    // later.
    bool opened = skill.PreviousSkill.IsNoneOrEmpty() || sharedSkillsService.GetSkillUnlocked(skill.PreviousSkill);
    _skills.push_back(std::make_shared<SkillModel>(statsService, skillsService, localizationService, skillsConfig,
                                                   skill, sharedSkillsService.GetSkillSlotIndex(skill.SkillId),
                                                   sharedSkillsService.GetSkillLevel(skill.SkillId), opened));
  }
  _readOnlySkills.assign(_skills.begin(), _skills.end());
}

void SkillsModel::OnSlotUpdated(int32_t slotIndex, SkillType type, const Text& skillId) {
  // Clearing must come first: in the other order, the skill just placed would match this test and
  // lose its slot at once. The type is compared because indexes are counted per type, so slot 1 of
  // one type doesn't empty slot 1 of another.
  for (const auto& skill : _skills)
    if (skill->Type == type && skill->SlotIndex.Value() == slotIndex) skill->SlotIndex.Set({});
  for (const auto& skill : _skills)
    if (skill->Id == skillId) skill->SlotIndex.Set(slotIndex);
}

void SkillsModel::OnSkillUpgraded(const Text& skillId, int32_t level) {
  for (const auto& skill : _skills) {
    if (skill->Id == skillId) {
      skill->Level.Set(level);
      skill->UpdateDescription();
    }
    // The loop doesn't stop at the upgraded skill, since several others may name it as their
    // predecessor.
    if (skill->Config.PreviousSkill == skillId) skill->Opened.Set(true);
  }
}

}  // namespace Features::Player::Skills::Model

template struct Core::Service<Features::Player::Skills::Model::SkillsModel>;
