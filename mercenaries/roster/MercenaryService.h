#pragma once
#include "backend/IBackendService.h"
#include "items/equipment/EquipmentController.h"
#include "mercenaries/roster/MercenaryModificators.h"
#include "shared/rules/mercenaries/MercenariesService.h"
#include "skills/casting/SkillsService.h"
#include "units/interaction/HeroUnitSelectionService.h"
#include "units/looks/UnitAnimationController.h"

namespace Features::Mercenaries {

using Backend::Shared::Services::Mercenaries::MercenariesService;
using Backend::Shared::Services::Mercenaries::TeamMember;
using Units::UnitId;

/// Spawns the team's mercenaries beside the hero, with their equipment, skills and upgrades, and reports their deaths
/// to the rules. Those who died earlier are spawned too, but hidden.
class MercenaryService {
public:
  MercenaryService(Units::UnitsService& unitsService, const Units::UnitLooksService& unitLooksService,
                   const Player::HeroUnitSelectionService& heroUnitSelectionService,
                   MercenariesService& mercenariesService, Network::IBackendService& backendService,
                   const MercenariesConfig& mercenariesConfig, Player::AttackController& attackController,
                   Player::Skills::SkillsService& skillsService);
  ~MercenaryService();

  /// Off in scenes where death is not permanent.
  bool MercenariesDeathEnabled = true;

  /// A team member has a new unit: he was revived, or his corpse was destroyed.
  Event<UnitId> MemberReplaced;

  /// Builds an equipped preview model of any of the player's mercenaries, for windows. The caller destroys it. Null
  /// when the player no longer has him or he has no model.
  Units::UnitReferenceContainer* BuildMercenaryPreview(const Text& mercenaryId) const;

private:
  struct Member;

  std::optional<TeamMember> FindMember(const UnitId& unitId) const;
  void Spawn(const UnitId& unitId, bool isAlive);
  void Replace(const UnitId& unitId, bool isAlive);
  Task<> ReplaceSoon(UnitId unitId, bool isAlive);
  void OnUpgraded(const UnitId& unitId, int32_t level);
  void OnUnitDespawned(const UnitId& unitId);

  Units::UnitsService& _unitsService;
  const Units::UnitLooksService& _unitLooksService;
  const Player::HeroUnitSelectionService& _heroUnitSelectionService;
  MercenariesService& _mercenariesService;
  Network::IBackendService& _backendService;
  const MercenariesConfig& _mercenariesConfig;
  Player::AttackController& _attackController;
  Player::Skills::SkillsService& _skillsService;
  std::unordered_map<UnitId, std::unique_ptr<Member>> _members;  // those who are spawned
  Subscriptions _subscriptions;
  Tasks _tasks;
};

}  // namespace Features::Mercenaries
