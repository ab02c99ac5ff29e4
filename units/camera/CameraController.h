#pragma once
#include "core/frame/WorldUpdate.h"
#include "shared/data/configs/CameraConfigs.h"
#include "ui/camera/IGameCamera.h"
#include "units/interaction/HeroUnitSelectionService.h"
#include "units/registry/UnitsService.h"
#include "units/teams/TeamsService.h"

namespace Features::Player {

using Network::Shared::Configs::Camera::CameraConfig;

/// Attached to the camera of a scene that needs camera settings of its own.
class CameraConfigHolder : public Component {
public:
  CameraConfig Config;
  bool UseLocalConfig = true;
  RECORD(Config, UseLocalConfig)
};

/// A smoothed follow camera, above and behind the hero. It rises a little when he runs and when enemies crowd round
/// him. Other code can shake it.
class CameraController {
public:
  CameraController(EngineWrappers::WorldUpdate& worldUpdate, const HeroUnitSelectionService& heroUnitSelectionService,
                   const Units::UnitsService& unitsService, const CameraConfig& cameraConfig,
                   Camera::IGameCamera& gameCamera, const Teams::TeamsService& teamsService);

  /// Shakes for `duration` seconds by up to `maxOffset` metres, with a new direction every `rate` seconds. A stronger
  /// or longer shake in progress continues.
  void Shake(float duration, float maxOffset, float rate);

  /// The camera of the scene that was opened last, or null.
  static const Engine::Camera* CurrentCamera();

private:
  void OnUpdate();
  int CountEnemiesAround() const;
  Vector3 Shaken(Vector3 position);

  const HeroUnitSelectionService& _heroUnitSelectionService;
  const Teams::TeamsService& _teamsService;
  const CameraConfig& _config;
  Handle<Engine::Camera> _camera;
  Handle<Transform> _hero;
  Vector3 _lastHeroPosition{0};
  float _pitch;

  float _shakeRate = 0;
  float _shakeMaxOffset = 0;
  float _shakeEndTime = 0;
  float _lastShakeStartTime = 0;
  Vector3 _shakeOffset{0};
  Subscriptions _subscriptions;
};

}  // namespace Features::Player
