#pragma once
#include "shared/rules/mercenaries/MercenariesService.h"
#include "units/interaction/HeroUnitSelectionService.h"

namespace Features::Player {

/// The player's party: the hero, and the mercenaries of his team. A mercenary's id is also that of his unit, which
/// exists once UnitsService has raised OnUnitSpawned, and is spawned again when he is revived.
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
  /// A mercenary's slot in the formation; empty for any other unit.
  std::optional<int32_t> SlotOf(const UnitId& unitId) const { return _mercenariesService.SlotOf(unitId); }
  /// The hero, or a mercenary of the team.
  bool IsMember(const UnitId& unitId) const;
  /// One whom the player has hired, in the team or in reserve.
  bool IsMercenary(const UnitId& unitId) const;
  /// Whether this unit's kills earn the player experience, loot and quest progress.
  bool IsKillerOwn(const UnitId& killerId) const { return killerId == _heroId || IsMercenary(killerId); }

private:
  const UnitId _heroId;
  const MercenariesService& _mercenariesService;
  const MercenariesConfig& _mercenariesConfig;
};

}  // namespace Features::Player
