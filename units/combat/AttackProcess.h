#pragma once
#include "units/combat/AttackController.h"
#include "units/combat/DeathService.h"

namespace Features::Player {

/// One basic attack: it plays the animation, hits on the clip's event, and ends when the clip ends, the attacker dies
/// or it is cancelled. The object is then reused for other attacks.
class AttackProcess {
public:
  virtual ~AttackProcess() = default;
  AttackProcess(const AttackProcess&) = delete;

  void StartAttack(std::shared_ptr<const AttackInfoData> attack, const UnitId& attackerId, const UnitId& targetId,
                   std::function<void()> callback, std::function<UnitId()> fetchNewTarget);
  /// Ends the attack. Does nothing when none is running.
  void Reset();

protected:
  AttackProcess(Units::UnitsService& unitsService, Death::DeathService& deathService,
                Sounds::SoundService& soundService)
      : _unitsService(unitsService), _deathService(deathService), _soundService(soundService) {}

  /// Begins the animation.
  virtual void OnStart();
  /// Called on the clip's hit event. A clip may have several.
  virtual void OnHit() = 0;
  /// Releases what the attack holds.
  virtual void OnReset() {}

  void Animate(const Text& trigger);

  template <class T>
  const T& Attack() const {
    return dynamic_cast<const T&>(*_attack);
  }
  const UnitId& AttackerId() const { return _attackerId; }
  Units::UnitReferenceContainer& Attacker() const { return *_attackerUnit; }
  Vector3 AttackerPosition() const { return _attackerUnit->GetTransform().Position(); }
  bool IsAttackerAlive() const { return _unitsService.GetUnitInstance(_attackerId).IsAlive(); }
  float Stat(Units::StatId id) const { return _unitsService.GetStats(_attackerId)[id].Value(); }

  /// The target that the attack began with.
  const UnitId& TargetId() const { return _targetId; }
  UnitId FetchNewTarget() const { return _fetchNewTarget ? _fetchNewTarget() : UnitId(); }
  /// The target if it is still there, else a new one, or none.
  std::optional<Units::UnitInstance> FindTarget() const;

  /// Random damage from the attacker's stats, including critical hits, in whole points.
  float RollMeleeDamage() const;
  float RollRangeDamage() const;
  /// The attacker's own sound of a blow that hits or misses.
  void PlaySound(bool damaged);

  Units::UnitsService& _unitsService;

private:
  void SetPace(float attackSpeed);
  void OnUnitDied(const Kill& kill);
  float RollCritical(int damage) const;

  Death::DeathService& _deathService;
  Sounds::SoundService& _soundService;
  bool _isRunning = false;
  std::shared_ptr<const AttackInfoData> _attack;
  UnitId _attackerId;
  UnitId _targetId;
  Handle<Units::UnitReferenceContainer> _attackerUnit;
  Text _trigger;  // of the last animation
  std::function<void()> _callback;
  std::function<UnitId()> _fetchNewTarget;
  Subscriptions _subscriptions;
};

}  // namespace Features::Player
