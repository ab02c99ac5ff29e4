#include "core/pictures/Stage.h"

#include "core/pictures/Studio.h"
#include "engine/render/Camera.h"
#include "engine/scene/Template.h"

namespace Core {

Stage::Stage(const SceneObject& thing)
    : _thing((LayFloor({0, -0.01f, 0}, ParseColor("#8d8578")),  // below any ground that the object has
              LightStudio(48, 195), Instantiate(thing))) {}

void Stage::AimCamera(float aspect) {
  Bounds box = MeasureThing(_thing);
  Camera& camera = SceneObject::Make("Camera").Add<Camera>();
  camera.FieldOfView = 35;
  camera.ClearColor = ParseColor("#2a2f3a");
  float half = glm::radians(camera.FieldOfView * 0.5f);
  float distance = glm::length(box.Extents) * 1.05f / std::sin(std::min(half, std::atan(std::tan(half) * aspect)));
  Quaternion turn = FromEuler({18, 155, 0});  // objects face +z, so this views them from the front
  camera.GetTransform().SetPose(box.Center - turn * Forward * distance, turn);
}

}  // namespace Core
