#include "core/pictures/Studio.h"

#include "engine/render/Light.h"
#include "engine/render/Renderer.h"
#include "engine/render/SceneLight.h"

namespace Core {

void LightStudio(float pitch, float yaw) {
  SceneObject::Make("Ambient").Add<SceneLight>();
  Light& sun = SceneObject::Make("Sun").Add<Light>();
  sun.Type = LightType::Directional;
  sun.Tint = ParseColor("#ffe6c4");
  sun.GetTransform().SetRotation(FromEuler({pitch, yaw, 0}));
}

Bounds MeasureThing(SceneObject& thing) {
  std::optional<Bounds> box;
  for (const Renderer* part : thing.FindAllInChildren<Renderer>())
    box = box ? box->Joined(part->WorldBounds()) : part->WorldBounds();
  return box.value_or(Bounds{thing.GetTransform().Position(), Vector3(0.5f)});
}

}  // namespace Core
