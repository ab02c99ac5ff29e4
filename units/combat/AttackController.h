#pragma once
#include <typeindex>

#include "core/container/Container.h"
#include "shared/data/Items.h"
#include "units/combat/DamageProcessService.h"
#include "units/combat/ProjectilesController.h"

namespace Features::Player {

class AttackProcess;
using Network::Shared::Configs::Items::ItemInstance;
using Network::Shared::Configs::Units::Attack::AttackInfoData;

/// Starts basic attacks and deals damage: every wound of the game is struck here.
class AttackController {
public:
  AttackController(Units::UnitsService& unitsService,
                   Skills::DamageProcessors::DamageProcessService& damageProcessService,
                   ProjectilesController& projectilesController, const Teams::TeamsService& teamsService,
                   ComponentsPoolService& componentsPoolService, Container& container);
  ~AttackController();

  /// Attacker, target, the damage that was taken, the skill that dealt it and its type. Neither unit need still be
  /// there when a handler hears of it.
  Event<UnitId, UnitId, float, Text, DamageType> UnitDamaged;
  /// Attacker, target and the damage before armour and luck, for basic attacks alone, also when nothing of it was left.
  /// Both are on the field.
  Event<UnitId, UnitId, float> UnitAttacked;
  /// The attacker has struck nobody.
  Event<UnitId> AttackMissed;

  /// Begins the attacker's next attack. `onComplete` is called once when it has ended, however it ended, and at once
  /// when the unit cannot attack now. `fetchNewTarget` gives a target at the moment of the blow when there is none.
  void Attack(const UnitId& attackerId, const UnitId& targetId, std::function<void()> onComplete,
              std::function<UnitId()> fetchNewTarget);
  /// Ends the attacker's attack, if there is one.
  void CancelAttack(const UnitId& attackerId);

  // A hit on a unit that has left is dropped.

  /// Deals damage through everything that changes it. Pure damage is not thrown back.
  void DamageUnit(const UnitId& attackerId, const UnitId& targetId, float damage, DamageType type, bool pure = false,
                  const Text& metaSkillId = nullptr);
  /// A basic hit, and what it does to the enemies around. With a shot they are counted from the target. It keeps
  /// copies: a wound may end the very attack that it comes from, and begin another one with the same object.
  void AttackUnit(UnitId attackerId, UnitId targetId, float damage, DamageType type, Text aoeEffectPath, bool range);
  void AttackMiss(UnitId attackerId) { AttackMissed.Raise(attackerId); }

  /// While such an item is held, its attacks take the place of the unit's own.
  void AddAttackOverrideFromItem(const UnitId& unitId, const ItemInstance& item);
  void ClearAttackOverrideFromItem(const UnitId& unitId, const ItemInstance& item);

private:
  using Attacks = List<std::shared_ptr<AttackInfoData>>;

  std::shared_ptr<const AttackInfoData> ChooseNextAttack(const UnitId& unitId);
  std::unique_ptr<AttackProcess> TakeProcessFor(const AttackInfoData& attack);
  /// An object that has done its work, or a new one.
  template <class T>
  std::unique_ptr<AttackProcess> TakeProcess();
  void OnAttackEnded(const UnitId& attackerId);
  void OnUnitDespawned(const UnitId& unitId);
  void OnProjectileDamage(const UnitId& attackerId, const UnitId& targetId, const ShotImpact& impact);
  void Strike(const UnitId& attackerId, const UnitId& targetId, float damage, DamageType type);
  void DamageAround(const Units::UnitInstance& attacker, const Units::UnitInstance& target, float damage,
                    DamageType type, const Text& effectPath, bool range);
  std::vector<UnitId> FindEnemiesAround(const Units::UnitInstance& attacker, const Units::UnitInstance& target,
                                        float sector, float reach, bool range) const;

  Units::UnitsService& _unitsService;
  Skills::DamageProcessors::DamageProcessService& _damageProcessService;
  const Teams::TeamsService& _teamsService;
  ComponentsPoolService& _componentsPoolService;
  Container& _container;
  std::unordered_map<UnitId, Attacks> _overridedAttacks;
  std::unordered_map<UnitId, size_t> _lastAttackIndex;
  std::unordered_map<UnitId, std::unique_ptr<AttackProcess>> _activeAttackProcesses;
  std::unordered_map<std::type_index, std::vector<std::unique_ptr<AttackProcess>>> _attackProcessesPool;
  Subscriptions _subscriptions;
};

}  // namespace Features::Player
