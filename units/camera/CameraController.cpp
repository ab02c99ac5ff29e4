/*
 * Follows the hero with a damped camera that rises and tilts with the number of enemies near him.
 * The constructor places the camera, subscribes to the world update and runs the first one itself.
 * Each update works out the target height, adds the shake, clamps to the bounds and only then
 * smooths the position. Shake merely records its values; Shaken turns them into an offset during
 * later updates.
 */
#include "units/camera/CameraController.h"

#include "core/container/Service.h"
#include "engine/base/Random.h"
#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"
#include "shared/data/NetworkTypesExtensions.h"

namespace Features::Player {

using Network::AsEngineVector;

DESCRIBE(CameraConfigHolder)

namespace {

Handle<Engine::Camera> currentCamera;

// The result is a reference, either to the common config or into the holder, and the controller
// keeps it. The choice is made once, at construction.
const CameraConfig& ChooseConfig(const CameraConfig& config, Engine::Camera& camera) {
  auto* local = camera.GetObject().Find<CameraConfigHolder>();
  return local && local->UseLocalConfig ? local->Config : config;
}

}  // namespace

// The initialisers rely on the order of the members in the header: _config before _pitch, and
// _hero before _lastHeroPosition.
CameraController::CameraController(EngineWrappers::WorldUpdate& worldUpdate,
                                   const HeroUnitSelectionService& heroUnitSelectionService,
                                   const Units::UnitsService& unitsService, const CameraConfig& cameraConfig,
                                   Camera::IGameCamera& gameCamera, const Teams::TeamsService& teamsService)
    : _heroUnitSelectionService(heroUnitSelectionService),
      _teamsService(teamsService),
      _config(ChooseConfig(cameraConfig, *gameCamera.Camera())),
      _camera(gameCamera.Camera()),
      _hero(unitsService.GetUnitView(heroUnitSelectionService.SelectedHeroId()).GetTransform()),
      _lastHeroPosition(_hero->Position()),
      _pitch(_config.Rotation.x) {
  currentCamera = _camera;
  // Set without damping, so the camera does not glide in from wherever the scene had placed it.
  _camera->GetTransform().SetPose(_hero->Position() + AsEngineVector(_config.Offset),
                                  FromEuler(AsEngineVector(_config.Rotation)));
  worldUpdate.OnUpdate.Subscribe(_subscriptions, this, &CameraController::OnUpdate);
  OnUpdate();
}

const Engine::Camera* CameraController::CurrentCamera() { return currentCamera.Get(); }

void CameraController::OnUpdate() {
  constexpr float LeastStep = 0.01f;  // a shorter step does not count as movement
  if (!_hero || !_camera) return;
  Transform& camera = _camera->GetTransform();
  Vector3 hero = _hero->Position();
  Vector3 position = camera.Position();
  float seconds = Clock::Delta();
  int enemies = CountEnemiesAround();

  Vector3 target = hero + AsEngineVector(_config.Offset);
  // The rise per enemy is capped. With a UnitOffset of 0.5 and a MaxUnitOffset of 2, three enemies
  // add 1.5 and six add 2.
  target.y += std::min(_config.MaxUnitOffset, _config.UnitOffset * float(enemies));
  if (glm::length(OnGround(hero - _lastHeroPosition)) > LeastStep) target.y += _config.MovementOffset;
  // Height is damped here at its own rate and again with the whole position in SetPose.
  target.y = Damp(position.y, target.y, _config.YOffsetDamping, seconds);
  target = Shaken(target);
  // Bounds holds the limits of x in x and y, and those of z in z and w. Clamping after the shake
  // keeps a shaken target inside them.
  const auto& bounds = _config.Bounds;
  target.x = std::clamp(target.x, bounds.x, bounds.y);
  target.z = std::clamp(target.z, bounds.z, bounds.w);
  _lastHeroPosition = hero;

  Vector3 rotation = AsEngineVector(_config.Rotation);
  // The pitch is damped from its own stored value, so it never has to be recovered from the
  // camera's rotation.
  _pitch = Damp(_pitch, rotation.x + _config.UnitRotationOffset * float(enemies), _config.XRotationDamping, seconds);
  rotation.x = _pitch;
  _camera->FieldOfView = _config.FieldOfView;
  camera.SetPose(Damp(position, target, _config.SmoothTime, seconds), FromEuler(rotation));
}

int CameraController::CountEnemiesAround() const {
  auto hero = _heroUnitSelectionService.Hero();
  if (!hero) return 0;
  return int(_teamsService.EnemiesWithin(*hero, _config.MinUnitDistance - hero->View.Body().Radius()).size());
}

void CameraController::Shake(float duration, float maxOffset, float rate) {
  // Each value keeps its maximum separately. A shake of 0.2 for 3 seconds, started during one of
  // 0.5 for 1 second, goes on at 0.5 for the 3 seconds.
  _shakeMaxOffset = std::max(_shakeMaxOffset, maxOffset);
  _shakeEndTime = std::max(_shakeEndTime, Clock::Time() + duration);
  _shakeRate = std::max(_shakeRate, rate);
}

/// Each new offset grows from zero.
Vector3 CameraController::Shaken(Vector3 position) {
  float now = Clock::Time();
  // The check of the rate also protects the division below from zero.
  if (now > _shakeEndTime || _shakeRate <= 0) return position;
  if (now - _lastShakeStartTime > _shakeRate) {
    Vector2 direction = Random::InsideUnitCircle() * Random::Range(_shakeMaxOffset * 2 / 3, _shakeMaxOffset);
    _shakeOffset = {direction.x, 0, direction.y};
    // Dated back by one frame, so a new offset shows at once: with a frame of 0.02 and a rate of
    // 0.1, it starts at a fifth of its size.
    _lastShakeStartTime = now - Clock::Delta();
  }
  return position + _shakeOffset * Clamp01((now - _lastShakeStartTime) / _shakeRate);
}

}  // namespace Features::Player

template struct Core::Service<Features::Player::CameraController>;
