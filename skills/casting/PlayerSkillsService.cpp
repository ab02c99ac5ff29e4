/*
 * Mirrors the profile's skill slots into the hero's live skills. Slot events from the shared rules
 * go to Fill, which swaps the skill held in a slot and updates its button, while an upgrade only
 * changes the level of a held skill. The action bar speaks in slot numbers, so each call is
 * translated to a skill id through _slots before it goes to the skills service. Requests to change
 * a slot or a level go the other way, to the backend, and leave _slots alone until an event comes
 * back.
 */
#include "skills/casting/PlayerSkillsService.h"

#include "core/container/Service.h"

namespace Features::Player::Skills {

using Backend::Shared::Services::Skills::SlottedSkill;

PlayerSkillsService::PlayerSkillsService(JoystickPlayerInput& joystickPlayerInput,
                                         SharedSkillsService& sharedSkillsService, SkillsService& skillsService,
                                         Network::IBackendService& backendService,
                                         const HeroUnitSelectionService& heroUnitSelectionService,
                                         HeroFeatures& heroFeatures)
    : _joystickPlayerInput(joystickPlayerInput),
      _sharedSkillsService(sharedSkillsService),
      _skillsService(skillsService),
      _backendService(backendService),
      _heroId(heroUnitSelectionService.SelectedHeroId()) {
  sharedSkillsService.SlotUpdated.Subscribe(_subscriptions, this, &PlayerSkillsService::Fill);
  sharedSkillsService.SkillUpgraded.Subscribe(_subscriptions, this, &PlayerSkillsService::OnSkillUpgraded);

  // Each button starts without an icon, because the loops below visit just the slots that hold a
  // skill.
  for (size_t i = 0; i < joystickPlayerInput.ActionsButtons().SpellActions().size(); i++) ShowIcon(int32_t(i), nullptr);
  for (const SlottedSkill& skill : sharedSkillsService.ActiveSkills())
    Fill(skill.SlotIndex, SkillType::Active, skill.SkillId);
  for (const SlottedSkill& skill : sharedSkillsService.PassiveSkills())
    Fill(skill.SlotIndex, SkillType::Passive, skill.SkillId);
  // Comes last, so that whoever reaches this object through heroFeatures finds its slots filled.
  heroFeatures.Skills = this;
}

void PlayerSkillsService::Fill(int32_t index, SkillType type, const Text& skillId) {
  // A profile may name a skill that has no config. The slot is then cleared, and the recursion
  // stops there, since an empty id skips this check.
  if (!skillId.IsNoneOrEmpty() && !_skillsService.GetSkillConfig(skillId)) {
    Log::Error("The hero has a skill {} that there is no more", skillId);
    return Fill(index, type, nullptr);
  }
  if (type == SkillType::Active) ShowIcon(index, skillId);
  // The type is part of the key, so active slot 0 and passive slot 0 are separate entries. A slot
  // that is new gets an empty entry here.
  Text& held = _slots[{type, index}];
  // The old skill must go before the new one is added: AddSkill throws if the unit already has the
  // skill, as when a slot is filled again with the same one.
  if (!held.IsNoneOrEmpty()) _skillsService.RemoveSkill(_heroId, held);
  held = skillId;
  if (!skillId.IsNoneOrEmpty()) _skillsService.AddSkill(_heroId, skillId, _sharedSkillsService.GetSkillLevel(skillId));
}

void PlayerSkillsService::ShowIcon(int32_t index, const Text& skillId) {
  Image& icon = _joystickPlayerInput.ActionsButtons().SpellActions().at(size_t(index))->Icon();
  const Sprite* picture = skillId.IsNoneOrEmpty() ? nullptr : _skillsService.GetSkillIcon(skillId);
  icon.Picture = picture;
  icon.GetObject().SetActive(picture != nullptr);
}

void PlayerSkillsService::OnSkillUpgraded(const Text& skillId, int32_t level) {
  // A skill that is in no slot needs nothing here, since Fill asks for the current level when it
  // adds one.
  for (const auto& [slot, held] : _slots)
    if (held == skillId) _skillsService.SetSkillLevel(_heroId, skillId, level);
}

Text PlayerSkillsService::SkillIn(int slot) const {
  auto held = _slots.find({SkillType::Active, slot});
  return held == _slots.end() ? Text() : held->second;
}

IHeroSkills::SlotState PlayerSkillsService::GetSlotState(int slot) const {
  Text skillId = SkillIn(slot);
  // This also catches an empty slot, and it must come first, because the two getters below throw
  // for a skill that the hero lacks.
  if (!_skillsService.HasActiveSkill(_heroId, skillId)) return {};
  return {_skillsService.GetIsAvailable(_heroId, skillId), _skillsService.GetNormalizedCooldown(_heroId, skillId)};
}

Task<> PlayerSkillsService::UseSkill(int slot) {
  Text skillId = SkillIn(slot);
  if (skillId.IsNoneOrEmpty()) co_return;
  Task<> use = _skillsService.UseSkill(_heroId, skillId);
  co_await use;
}

// An empty slot gives an empty id, which matches no running skill, so the call does nothing.
void PlayerSkillsService::ExtendSkillUsage(int slot) { _skillsService.ExtendSkillUsage(_heroId, SkillIn(slot)); }

void PlayerSkillsService::SetSkillSlot(const Text& skillId, SkillType type, int32_t index) {
  const SkillConfig* skill = _skillsService.GetSkillConfig(skillId);
  if (!skill) throw std::out_of_range(fmt::format("there is no skill {}", skillId));
  if (skill->Type == type)
    _backendService.ProcessSharedOperation(
        Backend::Shared::Operations::SetSkillSlotOperation{.SkillId = skillId, .SlotIndex = index});
}

void PlayerSkillsService::LevelUpSkill(const Text& skillId) {
  _backendService.ProcessSharedOperation(Backend::Shared::Operations::LevelUpSkillOperation{.SkillId = skillId});
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::PlayerSkillsService>;
