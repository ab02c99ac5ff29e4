#include "units/combat/AttackController.h"

#include "core/container/Service.h"
#include "core/effects/AOEEffect.h"
#include "core/helpers/AMath.h"
#include "core/pool/PoolExtensions.h"
#include "units/combat/AttackProcesses.h"

namespace Features::Player {

using Network::Shared::Configs::Items::Components::OverrideAttackComponent;
using Skills::DamageProcessors::Hit;
using Teams::RelationType;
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

void AttackController::Attack(const UnitId& attackerId, const UnitId& targetId, std::function<void()> onComplete,
                              std::function<UnitId()> fetchNewTarget) {
  std::shared_ptr<const AttackInfoData> attack;
  if (!_activeAttackProcesses.contains(attackerId)) attack = ChooseNextAttack(attackerId);
  if (!attack) {
    if (onComplete) onComplete();
    return;
  }
  AttackProcess& process = *(_activeAttackProcesses[attackerId] = TakeProcessFor(*attack));
  process.StartAttack(
      attack, attackerId, targetId,
      [this, attackerId, onComplete = std::move(onComplete)] {
        OnAttackEnded(attackerId);
        if (onComplete) onComplete();
      },
      std::move(fetchNewTarget));
}

void AttackController::OnAttackEnded(const UnitId& attackerId) {
  auto ended = _activeAttackProcesses.extract(attackerId);
  const AttackProcess& process = *ended.mapped();
  _attackProcessesPool[typeid(process)].push_back(std::move(ended.mapped()));
}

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
  if (active != _activeAttackProcesses.end()) active->second->Reset();
}

void AttackController::OnUnitDespawned(const UnitId& unitId) {
  // Who comes back under the same id begins anew, with what he then holds.
  CancelAttack(unitId);
  _overridedAttacks.erase(unitId);
  _lastAttackIndex.erase(unitId);
}

void AttackController::DamageUnit(const UnitId& attackerId, const UnitId& targetId, float damage, DamageType type,
                                  bool pure, const Text& metaSkillId) {
  if (!_unitsService.GetUnitSpawned(targetId)) return;
  Hit hit{attackerId, targetId, pure, metaSkillId};  // copies: the wound may end whoever holds the originals
  float processed = _damageProcessService.PreprocessDamage(damage, hit);
  if (processed == 0) return;
  Units::RuntimeStat& health = _unitsService.GetRuntimeStats(hit.TargetId)[RuntimeStatId::Health];
  health.Set(health.Value() - processed);
  _damageProcessService.PostprocessDamage(processed, hit);
  UnitDamaged.Raise(hit.SourceId, hit.TargetId, processed, hit.MetaSkillId, type);
}

void AttackController::Strike(const UnitId& attackerId, const UnitId& targetId, float damage, DamageType type) {
  DamageUnit(attackerId, targetId, damage, type);
  if (_unitsService.GetUnitSpawned(attackerId) && _unitsService.GetUnitSpawned(targetId))
    UnitAttacked.Raise(attackerId, targetId, damage);
}

void AttackController::AttackUnit(UnitId attackerId, UnitId targetId, float damage, DamageType type, Text aoeEffectPath,
                                  bool range) {
  // Looked up before the wound: who leaves by it can still be read, and the blow goes on to those around.
  auto attacker = _unitsService.TryGetUnit(attackerId), target = _unitsService.TryGetUnit(targetId);
  if (!target) return;
  Strike(attackerId, targetId, damage, type);
  if (attacker) DamageAround(*attacker, *target, damage, type, aoeEffectPath, range);
}

void AttackController::DamageAround(const UnitInstance& attacker, const UnitInstance& target, float damage,
                                    DamageType type, const Text& effectPath, bool range) {
  float sector = attacker.Stats[StatId::AttackAOESector].Value();
  float reach = attacker.Stats[StatId::AttackAOERange].Value();
  float multiplier = attacker.Stats[StatId::AttackAOEMultiplier].Value();
  if (IsNothing(sector) || IsNothing(reach) || IsNothing(multiplier)) return;

  if (!effectPath.IsNoneOrEmpty()) {
    Transform& place = (range ? target : attacker).View.HitEffectAttachPoint();
    Quaternion rotation = range ? Quaternion(1, 0, 0, 0) : attacker.View.GetTransform().Rotation();
    auto& effect = _componentsPoolService.Pop<AOEEffect>(effectPath, place.Position(), rotation);
    effect.Setup(sector, reach);
    PlayAndPushEffect(_componentsPoolService, effectPath, effect);
  }

  float damageAround = static_cast<float>(Round(multiplier * damage));
  // Found before the first wound, which may bring units and take them away.
  for (const UnitId& unitId : FindEnemiesAround(attacker, target, sector, reach, range)) {
    auto unit = _unitsService.TryGetUnit(unitId);
    if (!unit || !unit->RuntimeStats.Alive().Value()) continue;
    Strike(attacker.Id, unitId, damageAround, type);
  }
}

std::vector<UnitId> AttackController::FindEnemiesAround(const UnitInstance& attacker, const UnitInstance& target,
                                                        float sector, float reach, bool range) const {
  const Transform& place = attacker.View.GetTransform();
  Vector3 shotPlace = target.View.GetTransform().Position();
  std::vector<UnitId> found;
  for (const UnitId& unitId : _unitsService.Units()) {
    UnitInstance unit = _unitsService.GetUnitInstance(unitId);
    if (unitId == target.Id || !unit.RuntimeStats.Alive().Value()) continue;
    if (_teamsService.GetRelationType(attacker.Data.TeamId, unit.Data.TeamId) != RelationType::Enemy) continue;
    Vector3 position = unit.View.GetTransform().Position();
    float distance = range ? glm::distance(shotPlace, position) : attacker.View.GapTo(unit.View);
    if (distance <= reach && AMath::IsFacing(place.Forward(), place.Position(), position, sector / 2))
      found.push_back(unitId);
  }
  return found;
}

void AttackController::OnProjectileDamage(const UnitId& attackerId, const UnitId& targetId, const ShotImpact& impact) {
  if (impact.MetaSkillId.IsNoneOrEmpty())
    AttackUnit(attackerId, targetId, impact.Damage, impact.DamageType, impact.AOEEffectPath, true);
  else
    DamageUnit(attackerId, targetId, impact.Damage, impact.DamageType, false, impact.MetaSkillId);
}

void AttackController::AddAttackOverrideFromItem(const UnitId& unitId, const ItemInstance& item) {
  if (auto* component = item.GetComponent<OverrideAttackComponent>()) _overridedAttacks[unitId] = component->Attacks;
}

void AttackController::ClearAttackOverrideFromItem(const UnitId& unitId, const ItemInstance& item) {
  if (item.GetComponent<OverrideAttackComponent>()) _overridedAttacks.erase(unitId);
}

}  // namespace Features::Player

template struct Core::Service<Features::Player::AttackController>;
