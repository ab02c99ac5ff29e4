#pragma once
#include "PlayedGame.h"
#include "PracticeContext.h"
#include "skills/casting/PlayerSkillsService.h"
#include "skills/learning/IReadOnlySkillsModel.h"

namespace Wiring {

using namespace Backend::Shared::Operations;
using namespace Features::Player::Skills;
namespace Model = Features::Player::Skills::Model;
using Units::RuntimeStatId;
using Units::StatId;

/// The hero and what he learns, by the rules and the content of the game.
class SkilledHero : public PlayedGame {
protected:
  SkilledHero() : PlayedGame(&PracticeContext::Make) {}

  void Learn(const Text& skillId) {
    Apply(DebugExperienceOperation{100'000});
    Apply(LevelUpSkillOperation{.SkillId = skillId});
  }
  void Lay(const Text& skillId, SkillType type, int slot) {
    Get<PlayerSkillsService>().SetSkillSlot(skillId, type, slot);
  }
  std::string SkillsOfHero() {
    std::string skills;
    for (const Text& skillId : Get<SkillsService>().GetActiveUnitSkills("Hero")) skills += skillId.Value() + " ";
    return skills;
  }
  std::optional<int32_t> SlotOf(const char* skillId) {
    for (const auto& skill : Get<Model::IReadOnlySkillsModel>().Skills())
      if (skill->Id == skillId) return skill->SlotIndex.Value();
    return {};
  }
  float Stat(const Units::UnitId& unitId, StatId stat) {
    return Get<Units::UnitsService>().GetStats(unitId)[stat].Value();
  }
  Player::IHeroSkills::SlotState Slot(int slot) { return Get<Player::HeroFeatures>().Skills->GetSlotState(slot); }
};

}  // namespace Wiring
