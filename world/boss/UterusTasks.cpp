/*
 * Runs the boss's abilities as animated casts. An ability task checks the stage and its own
 * conditions, then passes its effect to the one shared `UterusCastTask`. That task plays the
 * animation, fires the effect at the hit event and reports Running until the animation completes,
 * after which the ability's cooldown begins.
 */
#include "world/boss/UterusTasks.h"

namespace Features::AI {

// Must not be called during another cast: it would replace that cast's callbacks and subscribe a
// second time.
void UterusCastTask::Start(const char* trigger, std::function<void()> work, std::function<void()> ended) {
  _isInProgress = true;
  _work = std::move(work);
  _ended = std::move(ended);
  auto& events = _owner.Unit.View.AnimationEvents();
  events.AttackHit.Subscribe(_subscriptions, this, &UterusCastTask::OnHit);
  events.AttackComplete.Subscribe(_subscriptions, this, &UterusCastTask::OnComplete);
  AnimatorProxy& animator = _owner.Unit.View.AnimatorProxy();
  animator.ResetTrigger("cancelAttack");  // may still be set from the previous attack
  animator.SetTrigger(trigger);
}

void UterusCastTask::OnHit() {
  // The work is empty after the first hit event, so an animation with several hits still fires
  // once. A boss killed during the windup fires nothing.
  if (!_work || !_owner.Unit.IsAlive()) return;
  _cameraController.Shake(0.35f, 0.5f, 0.01f);
  std::exchange(_work, nullptr)();
}

void UterusCastTask::OnComplete() {
  _subscriptions.End();
  _isInProgress = false;
  // Drops work whose hit event never came, so that it can't leak into a later cast.
  _work = nullptr;
  _ended();
}

void UterusArtTask::Cast(const char* trigger, std::function<void()> work) {
  _cast->Start(trigger, std::move(work), [this] { _lastUse = Clock::Time(); });
}

TaskResult UterusFireballTask::Tick(float) {
  if (!_stages.CurrentStage().FireballEnabled || !HasCooledDown(_config.Fireball.Cooldown)) return TaskResult::Failure;
  Cast("fireball", [this] { _arts.ThrowFire(_owner.Unit, _config.Fireball); });
  return TaskResult::Running;
}

TaskResult UterusFireWaveTask::Tick(float) {
  const auto& stage = _stages.CurrentStage();
  // The number is stored on the first tick that sees a new stage, so each stage entry gets one
  // chance for a wave, whether or not it has one.
  if (std::exchange(_lastStageNumber, stage.Number) == stage.Number) return TaskResult::Failure;
  if (stage.FireWaveOnStart) Cast("firewave", [this] { _arts.ThrowFire(_owner.Unit, _config.FireWave); });
  return TaskResult::Running;
}

TaskResult UterusHandsTask::Tick(float) {
  if (!_stages.CurrentStage().HandsEnabled || !HasCooledDown(_config.Hands.Cooldown)) return TaskResult::Failure;
  Cast("hands", [this] { _arts.SendHands(_owner.Unit, _config.Hands); });
  return TaskResult::Running;
}

TaskResult UterusPortalsTask::Tick(float) {
  const auto& stage = _stages.CurrentStage();
  if (!stage.PortalsEnabled) return TaskResult::Failure;
  // A new stage opens its immediate portals regardless of the cooldown.
  if (std::exchange(_lastStageNumber, stage.Number) != stage.Number) {
    if (stage.ImmediatelySpawnedPortals > 0) OpenPortals(stage.ImmediatelySpawnedPortals);
    return TaskResult::Running;
  }
  if (!HasCooledDown(_config.Portals.Cooldown)) return TaskResult::Failure;
  OpenPortals(_config.Portals.PortalsCount);
  return TaskResult::Running;
}

void UterusPortalsTask::OpenPortals(int32_t count) {
  // The level is read at the hit event, so a stage change during the windup already counts.
  Cast("portal", [this, count] { _arts.OpenPortals(_config.Portals, count, _stages.CurrentStage().PortalsLevel); });
}

}  // namespace Features::AI
