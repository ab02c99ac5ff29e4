#include "units/camera/CameraController.h"

#include "backend/NetworkTypesExtensions.h"
#include "core/container/Service.h"
#include "engine/base/Random.h"
#include "engine/physics/Physics.h"
#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"

namespace Features::Player {

using Network::AsEngineVector;
using Teams::RelationType;

DESCRIBE(CameraConfigHolder)

namespace {

Handle<Engine::Camera> currentCamera;

const CameraConfig& ChooseConfig(const CameraConfig& config, Engine::Camera& camera) {
  auto* local = camera.GetObject().Find<CameraConfigHolder>();
  return local && local->UseLocalConfig ? local->Config : config;
}

}  // namespace

CameraController::CameraController(EngineWrappers::WorldUpdate& worldUpdate,
                                   const HeroUnitSelectionService& heroUnitSelectionService,
                                   const Units::UnitsService& unitsService, const CameraConfig& cameraConfig,
                                   Camera::IGameCamera& gameCamera, const Teams::TeamsService& teamsService)
    : _heroId(heroUnitSelectionService.SelectedHeroId()),
      _unitsService(unitsService),
      _teamsService(teamsService),
      _config(ChooseConfig(cameraConfig, *gameCamera.Camera())),
      _camera(gameCamera.Camera()),
      _hero(unitsService.GetUnitView(_heroId).GetTransform()),
      _lastHeroPosition(_hero->Position()),
      _pitch(_config.Rotation.x),
      _unitLayer(Layers::Mask({"Unit"})),
      _wallLayers(Layers::Mask({"Default", "Terrain"})) {
  currentCamera = _camera;
  _camera->GetTransform().SetPose(_hero->Position() + AsEngineVector(_config.Offset),
                                  FromEuler(AsEngineVector(_config.Rotation)));
  worldUpdate.OnUpdate.Subscribe(_subscriptions, this, &CameraController::OnUpdate);
  OnUpdate();
}

const Engine::Camera* CameraController::CurrentCamera() { return currentCamera.Get(); }

void CameraController::OnUpdate() {
  constexpr float LeastStep = 0.01f;  // a shorter one is no movement
  constexpr float ClimbRate = 4;
  if (!_hero || !_camera) return;
  Transform& camera = _camera->GetTransform();
  Vector3 hero = _hero->Position();
  Vector3 position = camera.Position();
  float seconds = Clock::Delta();
  int enemies = CountEnemiesAround();

  _climb = Damp(_climb, FindClimb(), ClimbRate, seconds);
  Vector3 target = hero + OffsetAt(_climb);
  target.y += std::min(_config.MaxUnitOffset, _config.UnitOffset * float(enemies));
  if (glm::length(OnGround(hero - _lastHeroPosition)) > LeastStep) target.y += _config.MovementOffset;
  target.y = Damp(position.y, target.y, _config.YOffsetDamping, seconds);
  target = Shaken(target);
  const auto& bounds = _config.Bounds;
  target.x = std::clamp(target.x, bounds.x, bounds.y);
  target.z = std::clamp(target.z, bounds.z, bounds.w);
  _lastHeroPosition = hero;

  Vector3 rotation = AsEngineVector(_config.Rotation);
  _pitch = Damp(_pitch, rotation.x + _config.UnitRotationOffset * float(enemies), _config.XRotationDamping, seconds);
  rotation.x = _pitch + _climb;
  _camera->FieldOfView = _config.FieldOfView;
  camera.SetPose(Damp(position, target, _config.SmoothTime, seconds), FromEuler(rotation));
}

/// The way from the hero to the camera when it looks down so many degrees more steeply.
Vector3 CameraController::OffsetAt(float climb) const {
  Vector3 offset = AsEngineVector(_config.Offset);
  Vector3 side = Normalize(glm::cross(offset, Up));
  return FromAxis(side, climb) * offset;
}

/// How much steeper it has to look for no wall to stand between it and the hero.
float CameraController::FindClimb() const {
  constexpr float Most = 36, Step = 12;  // degrees
  constexpr float Breadth = 0.4f;        // what is thinner, such as a lamp, does not count
  Vector3 head = _hero->Position() + Up * 1.5f;
  for (float climb = 0; climb < Most; climb += Step) {
    Vector3 way = _hero->Position() + OffsetAt(climb) - head;
    if (!Physics::Raycast(head - Right * Breadth, way, glm::length(way), _wallLayers) ||
        !Physics::Raycast(head + Right * Breadth, way, glm::length(way), _wallLayers))
      return climb;
  }
  return Most;
}

int CameraController::CountEnemiesAround() const {
  std::array<Collider*, 100> buffer;
  Teams::TeamId team = _unitsService.GetInfo(_heroId).TeamId;
  auto around = Physics::OverlapSphere(_hero->Position(), _config.MinUnitDistance, _unitLayer, buffer);
  return int(std::ranges::count_if(around, [&](Collider* collider) {
    auto* view = collider->GetObject().Find<Units::UnitReferenceContainer>();
    auto unit = view ? _unitsService.TryGetUnit(_unitsService.GetViewOwnerUnitId(*view)) : std::nullopt;
    return unit && unit->RuntimeStats.Alive().Value() &&
           _teamsService.GetRelationType(team, unit->Data.TeamId) == RelationType::Enemy;
  }));
}

void CameraController::Shake(float duration, float maxOffset, float rate) {
  _shakeMaxOffset = std::max(_shakeMaxOffset, maxOffset);
  _shakeEndTime = std::max(_shakeEndTime, Clock::Time() + duration);
  _shakeRate = std::max(_shakeRate, rate);
}

/// Each new offset grows from nothing.
Vector3 CameraController::Shaken(Vector3 position) {
  float now = Clock::Time();
  if (now > _shakeEndTime || _shakeRate <= 0) return position;
  if (now - _lastShakeStartTime > _shakeRate) {
    Vector2 direction = Random::InsideUnitCircle() * Random::Range(_shakeMaxOffset * 2 / 3, _shakeMaxOffset);
    _shakeOffset = {direction.x, 0, direction.y};
    _lastShakeStartTime = now - Clock::Delta();
  }
  return position + _shakeOffset * Clamp01((now - _lastShakeStartTime) / _shakeRate);
}

}  // namespace Features::Player

template struct Core::Service<Features::Player::CameraController>;
