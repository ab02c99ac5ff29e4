/*
 * Keeps the hero's learned skills, free skill points and slots, all stored in the profile state
 * that the service edits in place. A LevelUp event brings one point, and learning or upgrading a
 * skill spends one. The operation handlers check their conditions first and return without a
 * change when one fails. Changes are reported through queued callbacks, so the client hears of
 * them only when the queue is drained.
 */
#include "shared/rules/hero/SkillsService.h"

#include "core/container/Service.h"
#include "shared/rules/Lookup.h"
#include "shared/rules/Numbers.h"
#include "shared/rules/SharedContext.h"

namespace Backend::Shared::Services::Skills {

namespace {
constexpr size_t ActiveSlotsCount = 4;
constexpr size_t PassiveSlotsCount = 2;
}  // namespace

SkillsService::SkillsService(SharedContext& sharedContext, const SkillsConfig& skillsConfig,
                             ProfileSkillsState& profileSkillsState, OperationCallbacksQueue& operationCallbacksQueue,
                             PlayerExperience::PlayerLevelService& playerLevelService,
                             Stats::StatsService& statsService)
    : Handles(sharedContext),
      SlotUpdated(operationCallbacksQueue),
      PointsCountUpdated(operationCallbacksQueue),
      SkillUpgraded(operationCallbacksQueue),
      _skillsConfig(skillsConfig),
      _profileSkillsState(profileSkillsState),
      _statsService(statsService) {
  while (_profileSkillsState.Slots.size() < ActiveSlotsCount) _profileSkillsState.Slots.emplace_back();
  while (_profileSkillsState.PassiveSlots.size() < PassiveSlotsCount) _profileSkillsState.PassiveSlots.emplace_back();
  // The slots must be filled up before this call, because start skills are written into them by
  // index. The flag is part of the profile state, so a profile that has it set skips the gift.
  if (!_profileSkillsState.StartSkillsReceived) GiveStartSkills();
  playerLevelService.LevelUp.Subscribe(_subscriptions, this, &SkillsService::OnLevelUp);
}

void SkillsService::GiveStartSkills() {
  // Assigned, not added: any points that the state held before are replaced.
  _profileSkillsState.FreePoints = _skillsConfig.StartFreePoints;
  for (const StartSkillConfig& skill : _skillsConfig.StartSkills) {
    // SlotNumber counts from 1, so slot number 1 is Slots[0]. Start skills go to the active slots
    // whatever their type.
    _profileSkillsState.Slots[int64_t(skill.SlotNumber) - 1].SkillId = skill.SkillId;
    _profileSkillsState.SkillStates.push_back({skill.SkillId, 1});
  }
  _profileSkillsState.StartSkillsReceived = true;
}

// A skill without a state has level 0, and GetSkillUnlocked relies on this to tell learned skills
// from the others.
int32_t SkillsService::GetSkillLevel(const Text& skillId) const {
  auto* state = Find(_profileSkillsState.SkillStates, &SkillState::SkillId, skillId);
  return state ? state->Level : 0;
}

// The index counts within the list for the skill's type, so an active and a passive skill can both
// have index 0. It is the distance of the found element from the start of the list.
std::optional<int32_t> SkillsService::GetSkillSlotIndex(const Text& skillId) const {
  const List<SlotState>& slots = GetSlots(Get(_skillsConfig.Data, &SkillConfig::SkillId, skillId).Type);
  auto* slot = Find(slots, &SlotState::SkillId, skillId);
  return slot ? std::optional(int32_t(slot - slots.data())) : std::nullopt;
}

const Text& SkillsService::GetActiveSlotSkill(int32_t slotIndex) const {
  return _profileSkillsState.Slots[slotIndex].SkillId;
}

const Text& SkillsService::GetPassiveSlotSkill(int32_t slotIndex) const {
  return _profileSkillsState.PassiveSlots[slotIndex].SkillId;
}

// Only a learned skill can be put in a slot, and the slot index refers to the list for that
// skill's type.
void SkillsService::Process(const SetSkillSlotOperation& operation, DateTime) {
  if (!GetSkillUnlocked(operation.SkillId)) return;
  const SkillConfig& skill = Get(_skillsConfig.Data, &SkillConfig::SkillId, operation.SkillId);
  if (!skill.AvailableInBeta) return;
  List<SlotState>& slots = GetSlots(skill.Type);
  SlotState& slot = slots[size_t(operation.SlotIndex)];

  auto update = [&](SlotState& updated, const Text& skillId) {
    updated.SkillId = skillId;
    SlotUpdated.Enqueue(int32_t(&updated - slots.data()), skill.Type, skillId);
  };
  // With A in slot 0 and B in slot 2, moving A to slot 2 queues three updates: slot 0 empty, slot
  // 2 holds A, slot 0 holds B.
  SlotState* oldSlot = Find(slots, &SlotState::SkillId, operation.SkillId);
  if (oldSlot) update(*oldSlot, nullptr);
  // Read after the old slot is cleared. If the skill is set to the slot it is already in, this is
  // empty, so no swap follows and the skill stays there.
  Text displaced = slot.SkillId;
  update(slot, operation.SkillId);
  if (oldSlot && !displaced.IsNoneOrEmpty()) update(*oldSlot, displaced);
}

// A new skill starts at level 1 and costs one point. Learning a known skill again returns before
// the point is spent.
void SkillsService::Process(const LearnSkillOperation& operation, DateTime) {
  if (FreePoints() <= 0 || !Get(_skillsConfig.Data, &SkillConfig::SkillId, operation.SkillId).AvailableInBeta) return;
  if (Find(_profileSkillsState.SkillStates, &SkillState::SkillId, operation.SkillId)) return;
  _profileSkillsState.SkillStates.push_back({operation.SkillId, 1});
  SkillUpgraded.Enqueue(operation.SkillId, 1);
  _profileSkillsState.FreePoints--;
}

// Also works on a skill that has no state yet: it counts as level 0 and this raises it to 1. The
// empty check on Levels matters because std::ranges::max needs at least one element.
void SkillsService::Process(const LevelUpSkillOperation& operation, DateTime) {
  const SkillConfig& skill = Get(_skillsConfig.Data, &SkillConfig::SkillId, operation.SkillId);
  if (FreePoints() <= 0 || !skill.AvailableInBeta || skill.Levels.empty()) return;
  int32_t level = GetSkillLevel(operation.SkillId);
  // The highest Level value is used, not the number of entries, so the list need not be sorted.
  int32_t maxLevel = std::ranges::max(skill.Levels, {}, &SkillLevelData::Level).Level;
  if (level >= maxLevel || !MeetsRequirement(skill, level + 1)) return;

  SkillState* state = Find(_profileSkillsState.SkillStates, &SkillState::SkillId, operation.SkillId);
  // Starts at 0 because the shared increment below brings it to 1.
  if (!state) state = &_profileSkillsState.SkillStates.emplace_back(SkillState{operation.SkillId, 0});
  state->Level++;
  SkillUpgraded.Enqueue(operation.SkillId, state->Level);
  _profileSkillsState.FreePoints--;
  PointsCountUpdated.Enqueue(FreePoints());
}

// A level without data or with a requirement of 0 is open to everyone. Otherwise the base stat and
// the distributed points are added: a base of 8.5 with 3 points gives 11.5, which fails a
// requirement of 12, and a fourth point meets it.
bool SkillsService::MeetsRequirement(const SkillConfig& skill, int32_t level) const {
  auto* data = Find(skill.Levels, &SkillLevelData::Level, level);
  if (!data || data->MinRequiredStat == 0) return true;
  float stat = _statsService.GetStat(data->RequiredStat) + float(_statsService.GetDistributedCount(data->RequiredStat));
  return stat >= float(data->MinRequiredStat);
}

void SkillsService::OnLevelUp(int32_t) {
  _profileSkillsState.FreePoints = AddSaturated(FreePoints(), 1);
  PointsCountUpdated.Enqueue(FreePoints());
}

// A const method can hand out a mutable list because the state is a reference member, and const
// does not extend to what it refers to.
List<SlotState>& SkillsService::GetSlots(SkillType type) const {
  return type == SkillType::Active ? _profileSkillsState.Slots : _profileSkillsState.PassiveSlots;
}

// Empty slots are left out but still counted, so A, empty, B gives the indexes 0 and 2.
std::vector<SlottedSkill> SkillsService::GetSlottedSkills(const List<SlotState>& slots) const {
  std::vector<SlottedSkill> skills;
  for (size_t i = 0; i < slots.size(); i++)
    if (const Text& skillId = slots[i].SkillId; !skillId.IsNoneOrEmpty())
      skills.push_back({skillId, int32_t(i), GetSkillLevel(skillId)});
  return skills;
}

}  // namespace Backend::Shared::Services::Skills

template struct Core::Service<Backend::Shared::Services::Skills::SkillsService>;
