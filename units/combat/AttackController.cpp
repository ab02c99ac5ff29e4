/*
 * Starts basic attacks, one at a time for each attacker, and turns hits into lost health. Attack
 * picks an entry from the unit's list, takes a matching AttackProcess and waits until that process
 * reports its end. Hits come back through AttackUnit or, for projectiles, OnProjectileDamage; both
 * lead to DamageUnit, which runs the damage processors and changes the health. A process is owned
 * by the active map while it runs and by the pool afterwards.
 */
#include "units/combat/AttackController.h"

#include "core/container/Service.h"
#include "core/effects/AOEEffect.h"
#include "core/helpers/AMath.h"
#include "core/pool/PoolExtensions.h"
#include "engine/base/AtEnd.h"
#include "engine/tasks/Completion.h"
#include "units/combat/AttackProcesses.h"

namespace Features::Player {

using Network::Shared::Configs::Items::Components::OverrideAttackComponent;
using Units::RuntimeStatId;
using Units::StatId;
using Units::UnitInstance;

AttackController::AttackController(Units::UnitsService& unitsService,
                                   Skills::DamageProcessors::DamageProcessService& damageProcessService,
                                   ProjectilesController& projectilesController,
                                   const Teams::TeamsService& teamsService,
                                   ComponentsPoolService& componentsPoolService, Container& container)
    : _unitsService(unitsService),
      _damageProcessService(damageProcessService),
      _teamsService(teamsService),
      _componentsPoolService(componentsPoolService),
      _container(container) {
  projectilesController.OnProjectileDamage.Subscribe(_subscriptions, this, &AttackController::OnProjectileDamage);
  unitsService.OnUnitDespawned.Subscribe(_subscriptions, this, &AttackController::OnUnitDespawned);
}

AttackController::~AttackController() = default;

Task<> AttackController::Attack(UnitId attackerId, UnitId targetId, std::function<UnitId()> fetchNewTarget) {
  if (_activeAttackProcesses.contains(attackerId)) co_return;
  std::shared_ptr<const AttackInfoData> attack = ChooseNextAttack(attackerId);
  if (!attack) co_return;
  Completion ended;
  // Declared after ended and so destroyed before it: when the task is cancelled in mid-attack, the
  // callback that CancelAttack sets off can still complete ended.
  AtEnd cancel([&] {
    if (!ended.IsComplete()) CancelAttack(attackerId);
  });
  // The right side is evaluated first, so if TakeProcessFor throws, no empty entry is left to
  // block this attacker's later attacks.
  AttackProcess& process = *(_activeAttackProcesses[attackerId] = TakeProcessFor(*attack));
  auto onEnded = [this, attackerId, &ended] {
    // The process must leave the active map before ended completes, because the resumed caller may
    // call Attack for the same unit straight away and would be refused.
    OnAttackEnded(attackerId);
    ended.Complete();
  };
  process.StartAttack(attack, attackerId, targetId, onEnded, std::move(fetchNewTarget));
  co_await ended.Wait();
}

void AttackController::OnAttackEnded(const UnitId& attackerId) {
  auto ended = _activeAttackProcesses.extract(attackerId);
  const AttackProcess& process = *ended.mapped();
  _attackProcessesPool[typeid(process)].push_back(std::move(ended.mapped()));
}

// Steps through the list in turn: with three attacks the indices run 0, 1, 2, 0. The index is kept
// per unit and not per list, so a list swapped in by an item goes on from the old position: after
// index 0 comes entry 1, if there is one.
std::shared_ptr<const AttackInfoData> AttackController::ChooseNextAttack(const UnitId& unitId) {
  auto overrided = _overridedAttacks.find(unitId);
  const Attacks& attacks =
      overrided != _overridedAttacks.end() ? overrided->second : _unitsService.GetInfo(unitId).Attacks;
  if (attacks.empty()) return nullptr;
  auto [index, isFirst] = _lastAttackIndex.try_emplace(unitId, 0);
  if (!isFirst) index->second++;
  if (index->second >= attacks.size()) index->second = 0;  // the list may have become shorter
  return attacks[index->second];
}

template <class T>
std::unique_ptr<AttackProcess> AttackController::TakeProcess() {
  auto& pool = _attackProcessesPool[typeid(T)];
  if (pool.empty()) return _container.CreateInstance<T>();
  std::unique_ptr<AttackProcess> process = std::move(pool.back());
  pool.pop_back();
  return process;
}

// Compares exact types, so the order of the tests is free; a dynamic_cast would let a bow attack
// match RangeAttackInfoData too. A new kind of attack needs its own line here.
std::unique_ptr<AttackProcess> AttackController::TakeProcessFor(const AttackInfoData& attack) {
  using namespace Network::Shared::Configs::Units::Attack;
  if (typeid(attack) == typeid(MeleeAttackInfoData)) return TakeProcess<MeleeAttackProcess>();
  if (typeid(attack) == typeid(BowRangeAttackInfoData)) return TakeProcess<BowRangeAttackProcess>();
  if (typeid(attack) == typeid(RangeAttackInfoData)) return TakeProcess<RangeAttackProcess>();
  if (typeid(attack) == typeid(ChargedAttackInfoData)) return TakeProcess<ChargedAttackProcess>();
  throw std::invalid_argument("nothing carries out attacks of this kind");
}

void AttackController::CancelAttack(const UnitId& attackerId) {
  auto active = _activeAttackProcesses.find(attackerId);
  // Reset removes the entry through the callback and OnAttackEnded, so the iterator is no longer
  // valid afterwards.
  if (active != _activeAttackProcesses.end()) active->second->Reset();
}

void AttackController::OnUnitDespawned(const UnitId& unitId) {
  // A unit that respawns under the same id starts afresh, with the items it holds then.
  CancelAttack(unitId);
  _overridedAttacks.erase(unitId);
  _lastAttackIndex.erase(unitId);
}

// With a wound of 20 that the processors lower to 15, health falls by 15 and UnitDamaged carries
// 15. The change stays in this copy, so Strike still reports 20. A result of 0 ends the hit
// without UnitDamaged.
void AttackController::DamageUnit(Wound wound) {
  if (!_unitsService.GetUnitSpawned(wound.Target)) return;
  float processed = _damageProcessService.PreprocessDamage(wound);
  if (processed == 0) return;
  Units::RuntimeStat& health = _unitsService.GetRuntimeStats(wound.Target)[RuntimeStatId::Health];
  health.Set(health.Value() - processed);
  _damageProcessService.PostprocessDamage(processed, wound);
  wound.Damage = processed;
  UnitDamaged.Raise(wound);
}

void AttackController::Strike(const Wound& wound) {
  DamageUnit(wound);
  if (_unitsService.GetUnitSpawned(wound.Attacker) && _unitsService.GetUnitSpawned(wound.Target))
    UnitAttacked.Raise(wound);
}

void AttackController::AttackUnit(Wound wound, AttackKind kind, Text aoeEffectPath) {
  // Looked up before the damage: a unit that it despawns can still be read, so the area damage still applies.
  auto attacker = _unitsService.TryGetUnit(wound.Attacker), target = _unitsService.TryGetUnit(wound.Target);
  if (!target) return;
  Strike(wound);
  if (attacker) DamageAround(*attacker, *target, wound, kind, aoeEffectPath);
}

void AttackController::DamageAround(const UnitInstance& attacker, const UnitInstance& target, Wound wound,
                                    AttackKind kind, const Text& effectPath) {
  float sector = attacker.Stats[StatId::AttackAOESector].Value();
  float reach = attacker.Stats[StatId::AttackAOERange].Value();
  float multiplier = attacker.Stats[StatId::AttackAOEMultiplier].Value();
  if (IsNothing(sector) || IsNothing(reach) || IsNothing(multiplier)) return;

  if (!effectPath.IsNoneOrEmpty()) {
    bool isShot = kind == AttackKind::Shot;
    Transform& place = (isShot ? target : attacker).View.HitEffectAttachPoint();
    Quaternion rotation = isShot ? NoRotation : attacker.View.GetTransform().Rotation();
    auto& effect = _componentsPoolService.Pop<AOEEffect>(effectPath, place.Position(), rotation);
    effect.Setup(sector, reach);
    PlayAndPushEffect(_componentsPoolService, effectPath, effect);
  }

  // Based on the damage before the processors: a multiplier of 0.25 on 21 gives 5.25, rounded to
  // 5. Each enemy nearby is dealt this same amount, without a roll of its own.
  wound.Damage = static_cast<float>(Round(multiplier * wound.Damage));
  // Collected before the first hit, which may spawn and despawn units.
  for (const UnitId& unitId : FindEnemiesAround(attacker, target, sector, reach, kind)) {
    auto unit = _unitsService.TryGetUnit(unitId);
    if (!unit || !unit->IsAlive()) continue;
    wound.Target = unitId;
    // Strike and not AttackUnit, or area hits would set off further area damage.
    Strike(wound);
  }
}

std::vector<UnitId> AttackController::FindEnemiesAround(const UnitInstance& attacker, const UnitInstance& target,
                                                        float sector, float reach, AttackKind kind) const {
  const Transform& place = attacker.View.GetTransform();
  Vector3 shotPlace = target.Position();
  bool isShot = kind == AttackKind::Shot;
  // The reach of a shot counts from its target and not from the attacker, so a shot asks for
  // enemies everywhere and filters them by distance below.
  std::vector<UnitId> found = _teamsService.EnemiesWithin(attacker, isShot ? Teams::Everywhere : reach);
  std::erase_if(found, [&](const UnitId& unitId) {
    Vector3 position = _unitsService.GetUnitInstance(unitId).Position();
    // The main target is left out because AttackUnit has struck it already. Half the sector goes
    // to each side of the attacker's forward direction, 45 for a sector of 90, for shots too.
    return unitId == target.Id || (isShot && glm::distance(shotPlace, position) > reach) ||
           !AMath::IsFacing(place.Forward(), place.Position(), position, sector / 2);
  });
  return found;
}

void AttackController::OnProjectileDamage(const UnitId& attackerId, const UnitId& targetId, const ShotImpact& impact) {
  Wound wound{attackerId, targetId, impact.Damage, impact.MetaSkillId, impact.DamageType};
  // No skill id means a basic shot, with area damage and UnitAttacked; a skill's projectile goes
  // straight to DamageUnit.
  if (impact.MetaSkillId.IsNoneOrEmpty())
    AttackUnit(wound, AttackKind::Shot, impact.AOEEffectPath);
  else
    DamageUnit(wound);
}

void AttackController::AddAttackOverrideFromItem(const UnitId& unitId, const ItemInstance& item) {
  if (auto* component = item.GetComponent<OverrideAttackComponent>()) _overridedAttacks[unitId] = component->Attacks;
}

void AttackController::ClearAttackOverrideFromItem(const UnitId& unitId, const ItemInstance& item) {
  // Erases the unit's override whichever item set it, so when items are swapped the old one must
  // be cleared before the new one is added.
  if (item.GetComponent<OverrideAttackComponent>()) _overridedAttacks.erase(unitId);
}

}  // namespace Features::Player

template struct Core::Service<Features::Player::AttackController>;
