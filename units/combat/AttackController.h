#pragma once
#include "core/container/Container.h"
#include "engine/tasks/Task.h"
#include "shared/data/Items.h"
#include "units/combat/DamageProcessService.h"
#include "units/combat/ProjectilesController.h"

namespace Features::Player {

class AttackProcess;
using Network::Shared::Configs::Items::ItemInstance;
using Network::Shared::Configs::Units::Attack::AttackInfoData;

/// A blow reaches those around its attacker, a shot those around its target.
enum class AttackKind { Blow, Shot };

/// Starts basic attacks and deals damage: every wound of the game is struck here.
class AttackController {
public:
  AttackController(Units::UnitsService& unitsService,
                   Skills::DamageProcessors::DamageProcessService& damageProcessService,
                   ProjectilesController& projectilesController, const Teams::TeamsService& teamsService,
                   ComponentsPoolService& componentsPoolService, Container& container);
  ~AttackController();

  /// Damage that was taken, as much as armour and luck have left of it. Neither unit need still be there when a handler
  /// hears of it.
  Event<Wound> UnitDamaged;
  /// A basic attack that has struck, with its damage before armour and luck, also when nothing of it was left. Both
  /// units are on the field.
  Event<Wound> UnitAttacked;
  /// The attacker has struck nobody.
  Event<UnitId> AttackMissed;

  /// Carries out the attacker's next attack and lasts until it has ended, however it ended; not at all when the unit
  /// cannot attack now. `fetchNewTarget` gives a target at the moment of the blow when there is none. Whoever ends the
  /// task cancels the attack.
  Task<> Attack(UnitId attackerId, UnitId targetId, std::function<UnitId()> fetchNewTarget = {});
  /// Ends the attacker's attack, if there is one. Its task goes on at once.
  void CancelAttack(const UnitId& attackerId);

  // A hit on a unit that has left is dropped. Both keep copies: a wound may end the very attack that it comes from, and
  // begin another one with the same object.

  /// Deals damage through everything that changes it.
  void DamageUnit(Wound wound);
  /// A basic hit, and what it does to the enemies around, with the effect that shows it.
  void AttackUnit(Wound wound, AttackKind kind, Text aoeEffectPath = nullptr);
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
  void Strike(const Wound& wound);
  void DamageAround(const Units::UnitInstance& attacker, const Units::UnitInstance& target, Wound wound,
                    AttackKind kind, const Text& effectPath);
  std::vector<UnitId> FindEnemiesAround(const Units::UnitInstance& attacker, const Units::UnitInstance& target,
                                        float sector, float reach, AttackKind kind) const;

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
