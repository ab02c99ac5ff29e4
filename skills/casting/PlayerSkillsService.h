#pragma once
#include "backend/IBackendService.h"
#include "shared/rules/hero/SkillsService.h"
#include "skills/casting/SkillsService.h"
#include "units/hero/JoystickPlayerInput.h"
#include "units/interaction/HeroFeatures.h"

namespace Features::Player::Skills {

/// Keeps the hero's skills equal to the slots in the player's profile, and shows the active ones on the buttons of the
/// action bar.
class PlayerSkillsService : public IHeroSkills {
public:
  using SharedSkillsService = Backend::Shared::Services::Skills::SkillsService;

  PlayerSkillsService(JoystickPlayerInput& joystickPlayerInput, SharedSkillsService& sharedSkillsService,
                      SkillsService& skillsService, Network::IBackendService& backendService,
                      const HeroUnitSelectionService& heroUnitSelectionService, HeroFeatures& heroFeatures);

  SlotState GetSlotState(int slot) const override;
  Task<> UseSkill(int slot) override;
  void ExtendSkillUsage(int slot) override;

  // The shared rules may refuse either request; their callbacks report what changed.

  /// Does nothing when the skill is of another type than the slot.
  void SetSkillSlot(const Text& skillId, SkillType type, int32_t index);
  void LevelUpSkill(const Text& skillId);

private:
  /// Puts a skill into a slot. An empty id clears the slot.
  void Fill(int32_t index, SkillType type, const Text& skillId);
  void ShowIcon(int32_t index, const Text& skillId);
  void OnSkillUpgraded(const Text& skillId, int32_t level);
  /// The skill in an active slot, or none.
  Text SkillIn(int slot) const;

  JoystickPlayerInput& _joystickPlayerInput;
  const SharedSkillsService& _sharedSkillsService;
  SkillsService& _skillsService;
  Network::IBackendService& _backendService;
  const UnitId _heroId;
  std::map<std::pair<SkillType, int32_t>, Text> _slots;
  Subscriptions _subscriptions;
};

}  // namespace Features::Player::Skills
