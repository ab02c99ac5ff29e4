#pragma once
#include "ai/tree/Blackboard.h"
#include "ai/tree/Task.h"
#include "engine/tasks/Clock.h"
#include "units/camera/CameraController.h"
#include "world/boss/UterusArts.h"
#include "world/boss/UterusStagesService.h"

namespace Features::AI {

/// The boss's current cast; there is never more than one. Returns Running until the animation has ended or was
/// interrupted, and Failure while nothing is cast.
class UterusCastTask : public Task {
public:
  UterusCastTask(const OwnerData& owner, Player::CameraController& cameraController)
      : _owner(owner), _cameraController(cameraController) {}
  TaskResult Tick(float) override { return _isInProgress ? TaskResult::Running : TaskResult::Failure; }

  /// Starts the animation of an animator trigger. `work` is called at its hit event, or never if the animation is
  /// interrupted before that; `ended` is called in both cases.
  void Start(const char* trigger, std::function<void()> work, std::function<void()> ended);

private:
  void OnHit();
  void OnComplete();

  const OwnerData& _owner;
  Player::CameraController& _cameraController;
  bool _isInProgress = false;
  std::function<void()> _work;  // cleared at the hit event
  std::function<void()> _ended;
  Subscriptions _subscriptions;
};

/// Base of the tasks for the boss's four abilities. Each checks whether the current stage allows it.
class UterusArtTask : public Task {
public:
  using UterusAIConfig = Network::Shared::Configs::AI::UterusAIConfig;

  UterusArtTask(const OwnerData& owner, const UterusAIConfig& config, std::shared_ptr<UterusCastTask> cast,
                const Bosses::UterusStagesService& stages, Bosses::UterusArts& arts)
      : _owner(owner), _config(config), _stages(stages), _arts(arts), _cast(std::move(cast)) {}

protected:
  void Cast(const char* trigger, std::function<void()> work);
  /// Measured from the end of this task's last cast, or from its creation.
  bool HasCooledDown(float cooldown) const { return cooldown < Clock::Time() - _lastUse; }

  const OwnerData& _owner;
  const UterusAIConfig& _config;
  const Bosses::UterusStagesService& _stages;
  Bosses::UterusArts& _arts;

private:
  std::shared_ptr<UterusCastTask> _cast;
  float _lastUse = Clock::Time();
};

/// Launches fireballs.
class UterusFireballTask : public UterusArtTask {
public:
  using UterusArtTask::UterusArtTask;
  TaskResult Tick(float deltaTime) override;
};

/// Launches a fire wave when a stage begins.
class UterusFireWaveTask : public UterusArtTask {
public:
  using UterusArtTask::UterusArtTask;
  TaskResult Tick(float deltaTime) override;

private:
  int32_t _lastStageNumber = 0;
};

/// Sends hands to the hero.
class UterusHandsTask : public UterusArtTask {
public:
  using UterusArtTask::UterusArtTask;
  TaskResult Tick(float deltaTime) override;
};

/// Opens portals, and more of them when a stage begins.
class UterusPortalsTask : public UterusArtTask {
public:
  using UterusArtTask::UterusArtTask;
  TaskResult Tick(float deltaTime) override;

private:
  void OpenPortals(int32_t count);

  int32_t _lastStageNumber = -1;  // the last stage seen that has portals enabled
};

}  // namespace Features::AI
