#pragma once
#include "ai/tree/Blackboard.h"
#include "ai/tree/Task.h"
#include "engine/tasks/Clock.h"
#include "units/camera/CameraController.h"
#include "world/boss/UterusArts.h"
#include "world/boss/UterusStagesService.h"

namespace Features::AI {

/// The boss casts one of its arts, never two at once. Goes on until the movement has ended, also when it was cut short.
class UterusCastTask : public Task {
public:
  UterusCastTask(const OwnerData& owner, Player::CameraController& cameraController)
      : _owner(owner), _cameraController(cameraController) {}
  TaskResult Tick(float) override { return _isInProgress ? TaskResult::Running : TaskResult::Failure; }

  /// Begins the movement of a trigger. The art does its work with the blow, or not at all when it doesn't come to that.
  void Start(const char* trigger, std::function<void()> work, std::function<void()> ended);

private:
  void OnHit();
  void OnComplete();

  const OwnerData& _owner;
  Player::CameraController& _cameraController;
  bool _isInProgress = false;
  std::function<void()> _work;  // until the blow
  std::function<void()> _ended;
  Subscriptions _subscriptions;
};

/// One of the four arts. Each asks the stage of the fight whether it may begin.
class UterusArtTask : public Task {
public:
  using UterusAIConfig = Network::Shared::Configs::AI::UterusAIConfig;

  UterusArtTask(const OwnerData& owner, const UterusAIConfig& config, std::shared_ptr<UterusCastTask> cast,
                const Bosses::UterusStagesService& stages, Bosses::UterusArts& arts)
      : _owner(owner), _config(config), _stages(stages), _arts(arts), _cast(std::move(cast)) {}

protected:
  void Cast(const char* trigger, std::function<void()> work);
  /// Since the end of the last cast, or since the boss came.
  bool HasCooledDown(float cooldown) const { return cooldown < Clock::Time() - _lastUse; }

  const OwnerData& _owner;
  const UterusAIConfig& _config;
  const Bosses::UterusStagesService& _stages;
  Bosses::UterusArts& _arts;

private:
  std::shared_ptr<UterusCastTask> _cast;
  float _lastUse = Clock::Time();
};

/// Throws fire.
class UterusFireballTask : public UterusArtTask {
public:
  using UterusArtTask::UterusArtTask;
  TaskResult Tick(float deltaTime) override;
};

/// Lets a wave of fire go out when a stage begins.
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

  int32_t _lastStageNumber = -1;  // of those that open any
};

}  // namespace Features::AI
