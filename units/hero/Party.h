#pragma once
#include "shared/rules/mercenaries/MercenariesService.h"
#include "units/interaction/HeroUnitSelectionService.h"

namespace Features::Player {

/// Who fights for the player: the hero, and the mercenaries of his team. A mercenary's id is also that of his unit,
/// which is on the field once UnitsService has told of it, and comes anew when he is revived.
class Party {
public:
  using MercenariesConfig = Network::Shared::Configs::Mercenaries::MercenariesConfig;
  using MercenariesService = Backend::Shared::Services::Mercenaries::MercenariesService;

  struct Member {
    UnitId Id;
    int32_t SlotIndex;
    Text SkillId;  // none for one without a skill
  };

  Party(const HeroUnitSelectionService& heroUnitSelectionService, const MercenariesService& mercenariesService,
        const MercenariesConfig& mercenariesConfig);

  /// The mercenaries of the team, dead ones too.
  std::vector<Member> Mercenaries() const;
  /// The place of a mercenary in the formation, or none for everybody else.
  std::optional<int32_t> SlotOf(const UnitId& unitId) const { return _mercenariesService.SlotOf(unitId); }
  /// The hero, or a mercenary of the team.
  bool IsMember(const UnitId& unitId) const;
  /// One whom the player has hired, in the team or in reserve.
  bool IsMercenary(const UnitId& unitId) const;
  /// Whose kills bring the player experience, loot and quests.
  bool IsKillerOwn(const UnitId& killerId) const { return killerId == _heroId || IsMercenary(killerId); }

private:
  const UnitId _heroId;
  const MercenariesService& _mercenariesService;
  const MercenariesConfig& _mercenariesConfig;
};

}  // namespace Features::Player
