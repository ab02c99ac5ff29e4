/*
 * Carries one attack from its animation trigger to its callback, whatever its kind. StartAttack
 * stores the attack's data, listens to the clip, the attacker's death and its speed, and then
 * calls OnStart; the clip's events lead to OnHit and at last to Reset. Reset is the one way out,
 * for a finished attack as for a cancelled one, and it frees the object for the next StartAttack.
 */
#include "units/combat/AttackProcess.h"

#include "core/reactive/Follow.h"
#include "engine/base/Random.h"

namespace Features::Player {

using Units::SoundView;
using Units::StatId;
using Units::UnitSoundType;

namespace {
constexpr const char* CancelTrigger = "cancelAttack";
constexpr const char* SpeedParameter = "attackSpeed";  // attack clips only: walking keeps its own speed
}  // namespace

void AttackProcess::StartAttack(std::shared_ptr<const AttackInfoData> attack, const UnitId& attackerId,
                                const UnitId& targetId, std::function<void()> callback,
                                std::function<UnitId()> fetchNewTarget) {
  _isRunning = true;
  _attack = std::move(attack);
  _attackerId = attackerId;
  _targetId = targetId;
  _callback = std::move(callback);
  _fetchNewTarget = std::move(fetchNewTarget);
  _attackerUnit = _unitsService.GetUnitView(attackerId);

  auto& events = _attackerUnit->AnimationEvents();
  AnimatorProxy& animator = _attackerUnit->AnimatorProxy();
  events.AttackHit.Subscribe(_subscriptions, this, &AttackProcess::OnHit);
  events.AttackComplete.Subscribe(_subscriptions, this, &AttackProcess::Reset);
  animator.ResetComplete().Subscribe(_subscriptions, this, &AttackProcess::Reset);
  _deathService.UnitDied.Subscribe(_subscriptions, this, &AttackProcess::OnUnitDied);
  // Reset sets this trigger even after a clip that ended by itself; left pending, it would break
  // off the new attack.
  animator.ResetTrigger(CancelTrigger);
  Follow(_unitsService.GetStats(attackerId)[StatId::AttackSpeed], _subscriptions,
         [this](float speed) { SetPace(speed); });
  OnStart();
}

void AttackProcess::SetPace(float attackSpeed) {
  if (!_attackerUnit) return;
  AnimatorProxy& animator = _attackerUnit->AnimatorProxy();
  animator.SetFloat(animator.GetPropertyId(SpeedParameter), attackSpeed);
}

void AttackProcess::OnStart() { Animate(_attack->GetAnimationTrigger()); }

void AttackProcess::Animate(const Text& trigger) {
  _trigger = trigger;
  Attacker().AnimatorProxy().SetTrigger(trigger.View());
}

void AttackProcess::OnUnitDied(const Kill& kill) {
  if (kill.Unit == _attackerId) Reset();
}

void AttackProcess::Reset() {
  // The flag falls first, so a second Reset, or one set off by the steps below, does nothing and
  // the callback runs once per attack.
  if (!std::exchange(_isRunning, false)) return;
  _subscriptions.End();
  if (_attackerUnit) {
    AnimatorProxy& animator = _attackerUnit->AnimatorProxy();
    animator.ResetTrigger(_trigger.View());  // a pending trigger would make a dead unit attack
    animator.SetTrigger(CancelTrigger);
  }
  // Comes before the callback, while _attack still belongs to the attack that is ending.
  OnReset();
  auto callback = std::exchange(_callback, nullptr);  // it may start the next attack with this very object
  if (callback) callback();
}

std::optional<Units::UnitInstance> AttackProcess::FindTarget() const {
  auto target = _unitsService.TryGetUnit(_targetId);
  return target ? target : _unitsService.TryGetUnit(FetchNewTarget());
}

float AttackProcess::RollMeleeDamage() const {
  return RollCritical(Round(Random::Range(Stat(StatId::DamageMin), Stat(StatId::DamageMax))));
}

// Cuts the fraction off where melee damage is rounded: a roll of 7.8 gives 7 here and 8 there.
float AttackProcess::RollRangeDamage() const {
  return RollCritical(static_cast<int>(Random::Range(Stat(StatId::DamageRangeMin), Stat(StatId::DamageRangeMax))));
}

float AttackProcess::RollCritical(int damage) const {
  // The strict comparison means that a chance of 0 never gives a critical hit. Damage of 9 with a
  // multiplier of 1.25 gives 11.25, rounded to 11.
  bool isCritical = Stat(StatId::CriticalHitChance) > Random::Range(0.0f, 1.0f);
  return static_cast<float>(isCritical ? Round(Stat(StatId::CriticalHitMultiplier) * static_cast<float>(damage))
                                       : damage);
}

void AttackProcess::PlaySound(bool damaged) {
  const std::vector<SoundView>& views = Attacker().AttachedSounds;
  auto view = std::ranges::find(views, damaged ? UnitSoundType::AttackHit : UnitSoundType::Attack, &SoundView::Type);
  // A unit without the wanted kind of sound uses its first one; with no sounds at all, begin
  // equals end and nothing plays.
  if (view == views.end()) view = views.begin();
  if (view == views.end() || view->Sounds.empty()) return;
  _soundService.PlaySound(view->Sounds[Random::Range(0, static_cast<int>(view->Sounds.size()))], AttackerPosition());
}

}  // namespace Features::Player
