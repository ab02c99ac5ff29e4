/*
 * Creates lights and floors as new scene objects, and measures an object by joining the world
 * bounds of its renderers.
 */
#include "core/pictures/Studio.h"

#include "engine/assets/Mesh.h"
#include "engine/render/Light.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/SceneLight.h"
#include "engine/scene/MeshFilter.h"

namespace Core {

namespace {

Mesh MakeFloorMesh() {
  constexpr float half = 15;
  MeshData data;
  data.Positions = {{-half, 0, -half}, {-half, 0, half}, {half, 0, half}, {half, 0, -half}};
  data.Normals.assign(4, Up);
  // Both triangles run clockwise when seen from above.
  data.Indices = {0, 1, 2, 0, 2, 3};
  return Mesh(std::move(data), "Floor");
}

}  // namespace

void LightStudio(float pitch, float yaw) {
  SceneObject::Make("Ambient").Add<SceneLight>();
  Light& sun = SceneObject::Make("Sun").Add<Light>();
  sun.Type = LightType::Directional;
  sun.Tint = ParseColor("#ffe6c4");
  sun.GetTransform().SetRotation(FromEuler({pitch, yaw, 0}));
}

void LayFloor(Vector3 middle, const Color& color) {
  // SetMesh gets a pointer, so the mesh must outlast this call; being static, it is built once and
  // shared by the floors.
  static const Mesh mesh = MakeFloorMesh();
  SceneObject& floor = SceneObject::Make("Floor");
  floor.GetTransform().SetPosition(middle);
  floor.Add<MeshFilter>().SetMesh(&mesh);
  auto look = std::make_shared<Material>("RPG/Lit");
  look->SetColor(PropertyId("_Color"), color);
  floor.Add<MeshRenderer>().SetMaterial(look);
}

Bounds MeasureThing(SceneObject& thing) {
  // Starts empty rather than as a zero box, which would drag the world origin into the result.
  std::optional<Bounds> box;
  for (const Renderer* part : thing.FindAllInChildren<Renderer>())
    box = box ? box->Joined(part->WorldBounds()) : part->WorldBounds();
  // Without renderers, a box around the object's position stands in, so that callers don't get a
  // size of zero.
  return box.value_or(Bounds{thing.GetTransform().Position(), Vector3(0.5f)});
}

}  // namespace Core
