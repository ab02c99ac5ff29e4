#pragma once
#include "shared/data/configs/SkillsConfigs.h"
#include "shared/rules/hero/StatsService.h"

namespace Backend::Shared::Services::Skills {

/// A skill that sits in a slot and can be used.
struct SlottedSkill {
  Text SkillId;
  int32_t SlotIndex;
  int32_t Level;
};

/// The skills that the hero has learned, and the slots that they are in.
class SkillsService : public Handles<SetSkillSlotOperation, LearnSkillOperation, LevelUpSkillOperation> {
public:
  SkillsService(SharedContext& sharedContext, const SkillsConfig& skillsConfig, ProfileSkillsState& profileSkillsState,
                OperationCallbacksQueue& operationCallbacksQueue,
                PlayerExperience::PlayerLevelService& playerLevelService, Stats::StatsService& statsService);

  /// The slot, and the skill that it holds now or none.
  OperationCallback<int32_t, SkillType, Text> SlotUpdated;
  OperationCallback<int32_t> PointsCountUpdated;
  OperationCallback<Text, int32_t> SkillUpgraded;

  int32_t FreePoints() const { return _profileSkillsState.FreePoints; }

  /// 0 for a skill that the hero has yet to learn.
  int32_t GetSkillLevel(const Text& skillId) const;
  bool GetSkillUnlocked(const Text& skillId) const { return GetSkillLevel(skillId) > 0; }
  std::optional<int32_t> GetSkillSlotIndex(const Text& skillId) const;
  const Text& GetActiveSlotSkill(int32_t slotIndex) const;
  const Text& GetPassiveSlotSkill(int32_t slotIndex) const;
  std::vector<SlottedSkill> ActiveSkills() const { return GetSlottedSkills(_profileSkillsState.Slots); }
  std::vector<SlottedSkill> PassiveSkills() const { return GetSlottedSkills(_profileSkillsState.PassiveSlots); }

  /// If the skill is already in another slot, the two slots swap their skills.
  void Process(const SetSkillSlotOperation& operation, DateTime utcTime) override;
  void Process(const LearnSkillOperation& operation, DateTime utcTime) override;
  void Process(const LevelUpSkillOperation& operation, DateTime utcTime) override;

private:
  void GiveStartSkills();
  void OnLevelUp(int32_t level);
  List<SlotState>& GetSlots(SkillType type) const;
  std::vector<SlottedSkill> GetSlottedSkills(const List<SlotState>& slots) const;
  bool MeetsRequirement(const SkillConfig& skill, int32_t level) const;

  const SkillsConfig& _skillsConfig;
  ProfileSkillsState& _profileSkillsState;
  Stats::StatsService& _statsService;
  Subscriptions _subscriptions;
};

}  // namespace Backend::Shared::Services::Skills
