/*
 * Runs a leap as a small state machine that Tick advances: TryStart fixes the target point and
 * begins the crouch, Fly moves the unit along a straight line, and Bite deals the damage if the
 * target is within reach. The phase is kept in the task between ticks, and End resets it so that a
 * new leap can start.
 */
#include "ai/tasks/JumpToTargetTask.h"

#include "core/pool/PoolExtensions.h"
#include "engine/navigation/Navigation.h"
#include "engine/tasks/Clock.h"
#include "engine/tasks/Wait.h"

namespace Features::AI {
namespace {

constexpr float CrouchSeconds = 1.2f, FlightSeconds = 0.6f;  // to match the animation clip
constexpr const char* PrepareEffect = "Prefabs/Effects/DemonWolfPrepare";
constexpr const char* BiteEffect = "Prefabs/Effects/DogBite";

// Belongs to the effect and not to the leap, so the effect goes back to the pool even when the
// leap is broken off. The reference stays valid because the coroutine runs in the effect's own
// TasksWhileAlive.
Engine::Task<> StopAfterCrouch(ComponentsPoolService& pool, EffectReferenceContainer& effect) {
  co_await Delay(CrouchSeconds);
  StopAndPushEffect(pool, PrepareEffect, effect);
}

}  // namespace

JumpToTargetTask::JumpToTargetTask(const OwnerData& owner, const EnemyData& enemy, MovementData& movement,
                                   const Units::UnitsService& unitsService, float minDistance, float maxDistance,
                                   Player::AttackController& attackController,
                                   ComponentsPoolService& componentsPoolService)
    : _owner(owner),
      _enemy(enemy),
      _movement(movement),
      _unitsService(unitsService),
      _minDistance(minDistance),
      _maxDistance(maxDistance),
      _attackController(attackController),
      _componentsPoolService(componentsPoolService) {}

TaskResult JumpToTargetTask::Tick(float) {
  // Leaves _lastTick untouched, so a leap overtaken by an attack is ended by the next tick that
  // gets past here.
  if (_enemy.AttackInProgress) return TaskResult::Failure;
  // A skipped frame means that the AI was paused, e.g. for a cutscene: abort the leap.
  bool hasRested = Clock::FrameNumber() > std::exchange(_lastTick, Clock::FrameNumber()) + 1;
  // With the last tick in frame 100, frame 101 gives 101 > 101, no rest, and frame 102 gives a
  // rest.
  if (_phase != Phase::None && hasRested) return End(TaskResult::Failure);
  if (_phase == Phase::None && !TryStart()) return TaskResult::Failure;

  float reach = _owner.Stat(StatId::AttackRange) * 2 / 3;
  auto target = _unitsService.TryGetUnit(_targetId);
  // Tested in each phase, so an enemy who comes within two thirds of the attack range during the
  // crouch is bitten at once.
  if (target && _owner.Controller.AttackEnabled && _owner.Unit.View.GapTo(target->View) < reach) {
    Bite();
    return End(TaskResult::Success);
  }
  // Fly sets Landed after this test has run, so the bite gets one more try in the tick after
  // landing.
  if (_phase == Phase::Landed || glm::distance(_owner.Unit.Position(), _targetPoint) < reach)
    return End(TaskResult::Success);

  _owner.Unit.View.Agent().ResetPath();
  float time = Clock::Time() - _startTime;
  if (time < CrouchSeconds) {
    _owner.Halt();
    return TaskResult::Running;
  }
  if (_phase == Phase::Crouch && !_owner.Controller.MovementEnabled) return End(TaskResult::Failure);
  // At 1.5 seconds the share is (1.5 - 1.2) / 0.6 = 0.5, half of the way.
  Fly((time - CrouchSeconds) / FlightSeconds);
  return TaskResult::Running;
}

bool JumpToTargetTask::TryStart() {
  if (!_enemy.HasEnemy() || !_owner.Controller.MovementEnabled) return false;
  Vector3 position = _owner.Unit.Position(), enemy = _enemy.Enemy->Transform->Position();
  float distance = glm::distance(position, enemy);
  if (distance < _minDistance || distance > _maxDistance || Navigation::Trace(position, enemy).Blocked) return false;

  _phase = Phase::Crouch;
  _startPoint = position;
  // Stops short by the enemy's radius: at a distance of 4.4 and a radius of 0.4 the leap is 4
  // long.
  _targetPoint = enemy - Normalize(enemy - position) * _enemy.Enemy->Radius;
  _startTime = Clock::Time();
  _targetId = _enemy.Enemy->UnitId;
  auto& effect = _componentsPoolService.Pop<EffectReferenceContainer>(PrepareEffect, position, {1, 0, 0, 0});
  effect.TasksWhileAlive().Run(StopAfterCrouch(_componentsPoolService, effect));
  _owner.Unit.View.AnimatorProxy().SetTrigger("spell");
  return true;
}

void JumpToTargetTask::Fly(float share) {
  constexpr int Priority = 30;  // others make way
  _phase = share < 1 ? Phase::Flight : Phase::Landed;
  NavAgent& agent = _owner.Unit.View.Agent();
  agent.IsStopped = false;
  agent.AvoidancePriority = Priority;
  // Move gets an offset from the present position, which also makes up for drift in earlier ticks.
  agent.Move(Lerp(_startPoint, _targetPoint, share) - agent.Position());
  _movement.Forward = Normalize(_targetPoint - _startPoint);
}

void JumpToTargetTask::Bite() {
  constexpr float Strength = 1.5f;
  auto target = _unitsService.GetUnitInstance(_targetId);
  if (!target.IsAlive()) return;
  Vector3 place = target.View.HitEffectAttachPoint().Position();
  PlayAndPushEffect(_componentsPoolService, BiteEffect, place, {1, 0, 0, 0});
  _attackController.DamageUnit(
      {.Attacker = _owner.Unit.Id, .Target = _targetId, .Damage = Strength * _owner.Stat(StatId::DamageMax)});
}

TaskResult JumpToTargetTask::End(TaskResult result) {
  _phase = Phase::None;
  return result;
}

}  // namespace Features::AI
