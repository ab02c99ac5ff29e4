/*
 * Decides what each kind of attack does when it starts, hits and ends. Melee and charged attacks
 * find out at the hit event whom they reach and call AttackController directly, while ranged ones
 * hand a projectile or an immediate impact to ProjectilesController, with the damage already
 * rolled. Bow and charged attacks also run a task and hold a pooled object; OnReset stops the task
 * and gives back what is left, because the same attack object is used again.
 */
#include "units/combat/AttackProcesses.h"

#include "core/container/Service.h"
#include "core/helpers/AMath.h"
#include "core/pool/PoolExtensions.h"
#include "engine/base/Random.h"
#include "engine/tasks/Clock.h"

namespace Features::Player {

using namespace Network::Shared::Configs::Units::Attack;
using Items::Views::BowView;
using Units::AttachPoint;
using Units::StatId;
using Units::UnitInstance;

namespace {

/// The position of a unit's attach point, or of the unit itself when its model lacks that point.
Vector3 PlaceOf(const Units::UnitReferenceContainer& unit, AttachPoint point) {
  Transform* place = unit.FindAttachPoint(point);
  return place ? place->Position() : unit.GetTransform().Position();
}

// Leaves out the height, so a projectile launched with this rotation flies level.
Quaternion Flat(Vector3 direction) { return LookRotation(OnGround(direction)); }

}  // namespace

void MeleeAttackProcess::OnHit() {
  const auto& attack = Attack<MeleeAttackInfoData>();
  // A replacement is fetched only when the attack began without a target; a target that can no
  // longer be found counts as a miss.
  UnitId targetId = TargetId().IsNoneOrEmpty() ? FetchNewTarget() : TargetId();
  PlaySound(!targetId.IsNoneOrEmpty());
  std::optional<UnitInstance> target = _unitsService.TryGetUnit(targetId);
  if (target && !IsAttackerAlive()) return;
  // Measured at the hit and not at the start of the swing, so a target that has stepped away or
  // behind by then is missed.
  if (target && Attacker().GapTo(target->View) <= Stat(StatId::AttackRange) &&
      AMath::IsFacing(Attacker().GetTransform().Forward(), AttackerPosition(), target->Position(), attack.MaxAngle))
    _attackController.AttackUnit(
        {.Attacker = AttackerId(), .Target = targetId, .Damage = RollMeleeDamage(), .Type = attack.DamageType},
        AttackKind::Blow, attack.AOEEffectPath);
  else
    _attackController.AttackMiss(AttackerId());
}

// Not normalised: with a target, the length is the distance to it, which RangeAttackProcess::OnHit
// uses. From (0, 1, 0) to a target at (4, 0, 3) whose hit point is at height 1, the result is (4,
// 0, 3), 5 long.
Vector3 RangeAttackProcess::Aim(Vector3 from, const std::optional<UnitInstance>& target) const {
  if (!target) return Attacker().GetTransform().Forward();
  Vector3 point = target->Position();
  point.y = target->View.HitEffectAttachPoint().Position().y;
  return point - from;
}

ShotImpact RangeAttackProcess::MakeImpact() const {
  const auto& attack = Attack<RangeAttackInfoData>();
  Text sound;
  if (!attack.HitSounds.empty())
    sound = attack.HitSounds[size_t(Random::Range(0, static_cast<int>(attack.HitSounds.size())))].Path;
  // The damage is rolled at launch, so stat changes during the flight don't alter the roll.
  return {attack.ImpactPath, sound, RollRangeDamage(), attack.DamageType, attack.AOEEffectPath, nullptr};
}

float RangeAttackProcess::Reach() const { return Stat(StatId::AttackRange) * 1.5f; }

void RangeAttackProcess::OnHit() {
  constexpr float HighestMuzzle = 1.5f;  // above the attacker's feet, or tall ones would shoot over everybody
  constexpr float TooNearToFly = 1;
  const auto& attack = Attack<RangeAttackInfoData>();
  std::optional<UnitInstance> target = FindTarget();
  if (!IsAttackerAlive()) return;
  PlaySound(target.has_value());

  Vector3 muzzle = PlaceOf(Attacker(), attack.AttachPoint);
  // With the feet at height 2, a hand at 4 is lowered to 3.5; one at 3 stays.
  muzzle.y = std::min(muzzle.y, AttackerPosition().y + HighestMuzzle);
  Vector3 direction = Aim(muzzle, target);
  // The space between the two bodies: a distance of 2 with radii of 0.5 and 0.6 leaves 0.9, near
  // enough to hit without a projectile. Without a target the value is not used.
  float gap = glm::length(direction) - Attacker().Body().Radius() - (target ? target->View.Body().Radius() : 0);
  if (target && gap <= TooNearToFly) {
    _projectilesController.AddProjectileImpact(muzzle, AttackerId(), target->Id, MakeImpact());
    return;
  }
  _projectilesController.AddProjectile(AttackerId(), attack.ProjectilePath, MakeImpact(), muzzle, Flat(direction),
                                       attack.Speed, Reach());
  if (!target) _attackController.AttackMiss(AttackerId());
}

void BowRangeAttackProcess::OnStart() {
  RangeAttackProcess::OnStart();
  _tasks.Run(Draw());
}

BowView* BowRangeAttackProcess::FindBow() const {
  for (const auto& view : Attacker().AttachedViews)
    if (auto* bow = dynamic_cast<BowView*>(view.Get())) return bow;
  for (const auto& attachment : Attacker().AdditionalAttachments)
    if (auto* bow = attachment ? attachment->GetObject().Find<BowView>() : nullptr) return bow;
  return nullptr;
}

Vector3 BowRangeAttackProcess::ArrowPlace(Vector3 hand, Quaternion aim) const {
  BowView* bow = FindBow();
  return bow ? hand + aim * bow->ArrowAttachmentOffset : hand;
}

// Shows the arrow in the hand until OnHit takes it or OnReset stops the task. The aim is set once,
// and only the position follows the hand.
Task<> BowRangeAttackProcess::Draw() {
  constexpr float SecondsUntilArrow = 0.2f;
  constexpr float HighestStart = 1;  // the hand brings the arrow up from the quiver at the hip
  co_await Delay(SecondsUntilArrow);

  const auto& attack = Attack<BowRangeAttackInfoData>();
  AttachPoint point = attack.AttachPoint;
  // Looked up without FetchNewTarget, which is left for the moment of the hit.
  auto target = _unitsService.TryGetUnit(TargetId());
  Vector3 hand = PlaceOf(Attacker(), point);
  Quaternion aim = Flat(target ? target->Position() - hand : Attacker().GetTransform().Forward());
  Vector3 start = ArrowPlace(hand, aim);
  start.y = std::min(start.y, HighestStart);
  _arrow = _componentsPoolService.Pop<ProjectileView>(attack.ProjectilePath, start, aim);

  Handle bow = FindBow();
  bool isBent = false;
  // The time counts from the arrow's appearance: with bow->Time at 0.3, the bow bends a little
  // over 0.5 seconds after the attack's start.
  for (float time = 0; _arrow; time += Clock::Delta()) {
    if (!isBent && bow && time > bow->Time) {
      bow->Activate();
      isBent = true;
    }
    co_await NextFrame();
    // Checked again because OnHit may have taken the arrow during the wait.
    if (_arrow) _arrow->GetTransform().SetPosition(ArrowPlace(PlaceOf(Attacker(), point), aim));
  }
}

void BowRangeAttackProcess::OnHit() {
  const auto& attack = Attack<BowRangeAttackInfoData>();
  std::optional<UnitInstance> target = FindTarget();
  if (!IsAttackerAlive()) return;
  PlaySound(target.has_value());

  Vector3 hand = PlaceOf(Attacker(), AttachPoint::HandRight), direction = Aim(hand, target);
  Vector3 start = ArrowPlace(hand, Flat(direction));
  // From here on the arrow belongs to the projectile: the empty handle ends the loop in Draw and
  // keeps OnReset from returning the arrow to the pool.
  ProjectileView* arrow = std::exchange(_arrow, nullptr).Get();
  if (arrow)
    arrow->GetTransform().SetPose(start, LookRotation(direction));
  else
    _tasks.StopAll();  // a fast archer shoots before the arrow lies on the string: a new one flies
  _projectilesController.AddProjectile(AttackerId(), attack.ProjectilePath, MakeImpact(), start,
                                       LookRotation(direction), attack.Speed, Reach(), arrow);
  if (!target) _attackController.AttackMiss(AttackerId());
}

void BowRangeAttackProcess::OnReset() {
  _tasks.StopAll();
  if (ProjectileView* arrow = std::exchange(_arrow, nullptr).Get())
    _componentsPoolService.Push(Attack<BowRangeAttackInfoData>().ProjectilePath, *arrow);
}

void ChargedAttackProcess::OnStart() {
  const auto& attack = Attack<ChargedAttackInfoData>();
  if (!attack.ChargeEffectPath.IsNoneOrEmpty())
    _chargeEffect =
        _componentsPoolService.Pop<EffectReferenceContainer>(attack.ChargeEffectPath, AttackerPosition(), NoRotation);
  // The charge animation comes first; Charge sets the attack's own trigger later through
  // AttackProcess::OnStart.
  Animate(attack.ChargeTrigger);
  _tasks.Run(Charge());
}

Task<> ChargedAttackProcess::Charge() {
  float duration = Attack<ChargedAttackInfoData>().ChargeDuration;
  if (duration > 0) co_await Delay(duration);
  ReturnChargeEffect();
  AttackProcess::OnStart();
}

void ChargedAttackProcess::OnHit() {
  const auto& attack = Attack<ChargedAttackInfoData>();
  if (!IsAttackerAlive()) return;
  if (!attack.HitEffectPath.IsNoneOrEmpty())
    PlayAndPushEffect(_componentsPoolService, attack.HitEffectPath, AttackerPosition(), NoRotation);

  // Stats and rolls are gathered before the first blow, with a separate roll for each enemy, since
  // a blow may end this attack.
  std::vector<Wound> wounds;
  for (const UnitId& unitId : _teamsService.EnemiesWithin(_unitsService.GetUnitInstance(AttackerId()),
                                                          Stat(StatId::AttackRange), Teams::Among::TheDeadToo))
    wounds.push_back(
        {.Attacker = AttackerId(), .Target = unitId, .Damage = RollMeleeDamage(), .Type = attack.DamageType});
  PlaySound(!wounds.empty());

  if (wounds.empty()) return _attackController.AttackMiss(AttackerId());
  // From the first hit on, this attack may be over and another one running.
  for (const Wound& wound : wounds) _attackController.AttackUnit(wound, AttackKind::Blow);
}

void ChargedAttackProcess::ReturnChargeEffect() {
  // The exchange lets both Charge and OnReset call this: the effect goes back to the pool once.
  if (EffectReferenceContainer* effect = std::exchange(_chargeEffect, nullptr).Get())
    _componentsPoolService.Push(Attack<ChargedAttackInfoData>().ChargeEffectPath, *effect);
}

void ChargedAttackProcess::OnReset() {
  ReturnChargeEffect();
  _tasks.StopAll();
}

}  // namespace Features::Player

template struct Core::Service<Features::Player::MeleeAttackProcess>;
template struct Core::Service<Features::Player::RangeAttackProcess>;
template struct Core::Service<Features::Player::BowRangeAttackProcess>;
template struct Core::Service<Features::Player::ChargedAttackProcess>;
