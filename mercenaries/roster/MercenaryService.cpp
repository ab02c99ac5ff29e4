/*
 * Keeps the team's units in step with the rules: joining spawns a unit, leaving despawns it, an
 * upgrade adjusts it and a revival replaces it. New units are made only by Spawn, which does
 * nothing if the mercenary is not in the team, already has a unit, or there is no hero. What
 * belongs to a unit is kept in its Member, which is dropped when the unit despawns. Each such
 * despawn also queues a check for the next frame, which brings back a member who is still in the
 * team.
 */
#include "mercenaries/roster/MercenaryService.h"

#include "core/container/Service.h"
#include "engine/base/Random.h"
#include "engine/navigation/Navigation.h"
#include "shared/data/Operations.h"
#include "shared/rules/Lookup.h"

namespace Features::Mercenaries {

using Backend::Shared::Operations::MercenaryDiedOperation;
using Backend::Shared::Services::Find;
using Backend::Shared::Services::Mercenaries::OwnedMercenary;
using Units::RuntimeStatId;

namespace {

constexpr float DistanceToHero = 2;

/// A random position near the hero that is reachable from him.
Vector3 FindPlaceBeside(const Transform& hero) {
  // A random turn around the vertical axis, so the offset is horizontal and DistanceToHero long.
  Vector3 way = FromAxis(Up, Random::Range(0.0f, 360.0f)) * Forward * DistanceToHero;
  // The end of the trace is used, not the chosen point, which may lie where the hero cannot walk.
  return Navigation::Trace(hero.Position(), hero.Position() + way).End;
}

}  // namespace

// Equipment is declared before Animation, which is built from it. Level and Place are separate
// sets on the same stats, so that an upgrade can replace the first without touching the slot
// buffs.
struct MercenaryService::Member {
  Member(const MercenaryConfig& config, const MercenaryService& service, const Units::UnitInstance& unit)
      : Config(config),
        Equipment(service._unitsService, service._unitLooksService, service._attackController,
                  service._mercenariesService.GetMercenaryInventory(unit.Id).EquipmentController(), unit.Id),
        Animation(service._unitsService, Equipment, unit.Id),
        Level(unit.Stats),
        Place(unit.Stats) {}

  const MercenaryConfig& Config;
  Items::Controllers::EquipmentController Equipment;
  Units::UnitAnimationController Animation;
  MercenaryModificators Level;
  MercenaryModificators Place;
  Subscriptions Life;
};

MercenaryService::MercenaryService(Units::UnitsService& unitsService, const Units::UnitLooksService& unitLooksService,
                                   const Player::HeroUnitSelectionService& heroUnitSelectionService,
                                   MercenariesService& mercenariesService, Network::IBackendService& backendService,
                                   const MercenariesConfig& mercenariesConfig,
                                   Player::AttackController& attackController,
                                   Player::Skills::SkillsService& skillsService)
    : _unitsService(unitsService),
      _unitLooksService(unitLooksService),
      _heroUnitSelectionService(heroUnitSelectionService),
      _mercenariesService(mercenariesService),
      _backendService(backendService),
      _mercenariesConfig(mercenariesConfig),
      _attackController(attackController),
      _skillsService(skillsService) {
  // Those already in the team raise no event, so they are spawned here. The hero must exist by
  // now, or Spawn skips them.
  for (const TeamMember& member : mercenariesService.Team()) Spawn(member.Id, !member.Dead);
  mercenariesService.MercenaryAddedToTeam.Subscribe(_subscriptions, [this](const Text& id, int32_t) {
    if (auto member = FindMember(id)) Spawn(id, !member->Dead);
  });
  // The despawn also queues ReplaceSoon, but by the next frame he is no longer in the team, so
  // Replace returns without spawning him.
  mercenariesService.MercenaryRemovedFromTeam.Subscribe(_subscriptions, [this](const Text& id, int32_t) {
    if (_unitsService.GetUnitSpawned(id)) _unitsService.Despawn(id);
  });
  mercenariesService.MercenaryUpgraded.Subscribe(_subscriptions, this, &MercenaryService::OnUpgraded);
  mercenariesService.MercenaryRevived.Subscribe(_subscriptions, [this](const Text& id) { Replace(id, true); });
  unitsService.OnUnitDespawned.Subscribe(_subscriptions, this, &MercenaryService::OnUnitDespawned);
}

// Defined here because destroying the map needs the complete Member type, which the header only
// declares.
MercenaryService::~MercenaryService() = default;

std::optional<TeamMember> MercenaryService::FindMember(const UnitId& unitId) const {
  // The found pointer leads into this local list, so the method returns a copy of the record and
  // not the pointer.
  const auto team = _mercenariesService.Team();
  const TeamMember* member = Find(team, &TeamMember::Id, unitId);
  return member ? std::optional(*member) : std::nullopt;
}

Units::UnitReferenceContainer* MercenaryService::BuildMercenaryPreview(const Text& mercenaryId) const {
  const auto mercenaries = _mercenariesService.Mercenaries();
  const OwnedMercenary* mercenary = Find(mercenaries, &OwnedMercenary::Id, mercenaryId);
  const MercenaryConfig* config =
      mercenary ? Find(_mercenariesConfig.Data, &MercenaryConfig::Id, mercenary->MercenaryType) : nullptr;
  if (!config) return nullptr;
  const auto& items = _mercenariesService.GetMercenaryInventory(mercenaryId).EquipmentController().Items();
  return _unitLooksService.BuildPreviewModelByType(config->UnitType, items);
}

void MercenaryService::Spawn(const UnitId& unitId, bool isAlive) {
  auto record = FindMember(unitId);
  auto hero = _heroUnitSelectionService.Hero();
  // This makes repeated calls harmless: a second Spawn for the same id leaves the present unit
  // alone.
  if (!record || !hero || _unitsService.GetUnitSpawned(unitId)) return;
  const MercenaryConfig* config = Find(_mercenariesConfig.Data, &MercenaryConfig::Id, record->MercenaryType);
  if (!config) return Log::Error("{} stays away: there is no mercenary {}", unitId, record->MercenaryType);

  const Transform& heroPlace = hero->View.GetTransform();
  _unitsService.Spawn(unitId, config->UnitType, FindPlaceBeside(heroPlace), ToEuler(heroPlace.Rotation()),
                      isAlive ? config->AIType : Text());
  Units::UnitInstance unit = _unitsService.GetUnitInstance(unitId);
  // Done before the subscription to Alive below, so that an earlier death is not reported to the
  // rules again.
  if (!isAlive) {
    unit.RuntimeStats.Alive().Set(false);
    unit.View.GetObject().SetActive(false);
  }

  // The Member lives on the heap, so this reference stays valid when the map grows.
  Member& member = *(_members[unitId] = std::make_unique<Member>(*config, *this, unit));
  member.Equipment.RefreshStartItems();
  member.Animation.SetView(unit.View);
  // Level and slot buffs go on before health and mana are filled, so that the fill uses the
  // maximum that includes them.
  member.Level.AddLevel(*config, record->Level);
  member.Place.AddPlace(_mercenariesConfig, record->SlotIndex);
  for (RuntimeStatId id : {RuntimeStatId::Health, RuntimeStatId::Mana})
    unit.RuntimeStats[id].Set(isAlive ? unit.RuntimeStats[id].MaxValue() : 0);
  // The id is captured by value, as the caller's may be gone when he dies. The flag is read at the
  // moment of death, so it can be switched after the spawn.
  unit.RuntimeStats.Alive().OnChange().Subscribe(member.Life, [this, unitId](bool lives) {
    if (!lives && MercenariesDeathEnabled) _backendService.ProcessSharedOperation(MercenaryDiedOperation{unitId});
  });
  if (!config->SkillId.IsNoneOrEmpty()) _skillsService.AddSkill(unitId, config->SkillId, record->Level);
}

void MercenaryService::Replace(const UnitId& unitId, bool isAlive) {
  if (!FindMember(unitId)) return;
  // The despawn drops the old Member and queues ReplaceSoon, which finds the new unit in the next
  // frame and stops.
  if (_unitsService.GetUnitSpawned(unitId)) _unitsService.Despawn(unitId);
  Spawn(unitId, isAlive);
  MemberReplaced.Raise(unitId);
}

// Only the level set is rebuilt; slot buffs stay. A mercenary without a unit is skipped, since
// Spawn reads the level from his record.
void MercenaryService::OnUpgraded(const UnitId& unitId, int32_t level) {
  auto found = _members.find(unitId);
  if (found == _members.end()) return;
  Member& member = *found->second;
  member.Level.Clear();
  member.Level.AddLevel(member.Config, level);
  if (!member.Config.SkillId.IsNoneOrEmpty()) _skillsService.SetSkillLevel(unitId, member.Config.SkillId, level);
}

void MercenaryService::OnUnitDespawned(const UnitId& unitId) {
  // The event comes for other units too. Nothing is erased for them, and they are left alone.
  if (!_members.erase(unitId)) return;
  _skillsService.ClearSkills(unitId);
  _tasks.Run(ReplaceSoon(unitId, _unitsService.GetUnitInstance(unitId).IsAlive()));
}

/// Some hits destroy the corpse. The mercenary is still in the team, and can be equipped, upgraded and revived.
Task<> MercenaryService::ReplaceSoon(UnitId unitId, bool isAlive) {
  co_await NextFrame();
  // The frame's delay lets a running Replace or a removal from the team finish first; this check
  // then prevents a second unit.
  if (!_unitsService.GetUnitSpawned(unitId)) Replace(unitId, isAlive);
}

}  // namespace Features::Mercenaries

template struct Core::Service<Features::Mercenaries::MercenaryService>;
