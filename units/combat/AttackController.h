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

/// Area damage is centred on the attacker for a blow, and on the target for a shot.
enum class AttackKind { Blow, Shot };

/// Starts basic attacks and deals damage. All damage in the game goes through here.
class AttackController {
public:
  AttackController(Units::UnitsService& unitsService,
                   Skills::DamageProcessors::DamageProcessService& damageProcessService,
                   ProjectilesController& projectilesController, const Teams::TeamsService& teamsService,
                   ComponentsPoolService& componentsPoolService, Container& container);
  ~AttackController();

  /// Damage that was taken, after armour and chance effects. Either unit may be despawned by the time a handler runs.
  Event<Wound> UnitDamaged;
  /// A basic attack that has hit, with its damage before armour and chance effects, even if they left none. Both units
  /// are spawned.
  Event<Wound> UnitAttacked;
  /// The attacker has hit nobody.
  Event<UnitId> AttackMissed;

  /// Performs the attacker's next attack. Completes when it has ended in any way, or at once when the unit cannot
  /// attack now. `fetchNewTarget` supplies a target at the moment of the hit when there is none. Cancelling the task
  /// cancels the attack.
  Task<> Attack(UnitId attackerId, UnitId targetId, std::function<UnitId()> fetchNewTarget = {});
  /// Ends the attacker's attack, if there is one. The coroutine that awaits it resumes at once.
  void CancelAttack(const UnitId& attackerId);

  // A hit on a despawned unit is dropped. Both take their arguments by value: the damage may end the attack that it
  // comes from, and start another one with the same AttackProcess.

  /// Deals damage through the damage processors.
  void DamageUnit(Wound wound);
  /// A basic hit, with its area damage to nearby enemies and the effect that shows it.
  void AttackUnit(Wound wound, AttackKind kind, Text aoeEffectPath = nullptr);
  void AttackMiss(UnitId attackerId) { AttackMissed.Raise(attackerId); }

  /// While such an item is held, its attacks take the place of the unit's own.
  void AddAttackOverrideFromItem(const UnitId& unitId, const ItemInstance& item);
  void ClearAttackOverrideFromItem(const UnitId& unitId, const ItemInstance& item);

private:
  using Attacks = List<std::shared_ptr<AttackInfoData>>;

  std::shared_ptr<const AttackInfoData> ChooseNextAttack(const UnitId& unitId);
  std::unique_ptr<AttackProcess> TakeProcessFor(const AttackInfoData& attack);
  /// A pooled AttackProcess, or a new one.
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
