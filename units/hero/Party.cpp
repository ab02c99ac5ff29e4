#include "units/hero/Party.h"

#include "core/container/Service.h"
#include "shared/rules/Lookup.h"

namespace Features::Player {

using Backend::Shared::Services::Find;
using Backend::Shared::Services::Mercenaries::OwnedMercenary;
using Backend::Shared::Services::Mercenaries::TeamMember;
using Network::Shared::Configs::Mercenaries::MercenaryConfig;

Party::Party(const HeroUnitSelectionService& heroUnitSelectionService, const MercenariesService& mercenariesService,
             const MercenariesConfig& mercenariesConfig)
    : _heroId(heroUnitSelectionService.SelectedHeroId()),
      _mercenariesService(mercenariesService),
      _mercenariesConfig(mercenariesConfig) {}

std::vector<Party::Member> Party::Mercenaries() const {
  std::vector<Member> members;
  for (const TeamMember& member : _mercenariesService.Team()) {
    const MercenaryConfig* type = Find(_mercenariesConfig.Data, &MercenaryConfig::Id, member.MercenaryType);
    members.push_back({member.Id, member.SlotIndex, type ? type->SkillId : Text()});
  }
  return members;
}

bool Party::IsMember(const UnitId& unitId) const {
  return unitId == _heroId || std::ranges::count(_mercenariesService.Team(), unitId, &TeamMember::Id) > 0;
}

bool Party::IsMercenary(const UnitId& unitId) const {
  return std::ranges::count(_mercenariesService.Mercenaries(), unitId, &OwnedMercenary::Id) > 0;
}

}  // namespace Features::Player

template struct Core::Service<Features::Player::Party>;
