#include "core/pictures/Stage.h"

#include "core/pictures/Studio.h"
#include "engine/assets/Mesh.h"
#include "engine/render/Camera.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/MeshFilter.h"
#include "engine/scene/Template.h"

namespace Core {

namespace {

Mesh MakeFloorMesh() {
  constexpr float half = 15;
  MeshData data;
  data.Positions = {{-half, 0, -half}, {-half, 0, half}, {half, 0, half}, {half, 0, -half}};
  data.Normals.assign(4, Up);
  data.Indices = {0, 1, 2, 0, 2, 3};
  return Mesh(std::move(data), "Floor");
}

void MakeFloor() {
  static const Mesh mesh = MakeFloorMesh();
  SceneObject& floor = SceneObject::Make("Floor");
  floor.GetTransform().SetPosition({0, -0.01f, 0});  // below whatever ground the thing brings
  floor.Add<MeshFilter>().SetMesh(&mesh);
  auto look = std::make_shared<Material>("RPG/Lit");
  look->SetColor(PropertyId("_Color"), ParseColor("#8d8578"));
  floor.Add<MeshRenderer>().SetMaterial(look);
}

}  // namespace

Stage::Stage(const SceneObject& thing) : _thing((MakeFloor(), LightStudio(48, 195), Instantiate(thing))) {}

void Stage::AimCamera(float aspect) {
  Bounds box = MeasureThing(_thing);
  Camera& camera = SceneObject::Make("Camera").Add<Camera>();
  camera.FieldOfView = 35;
  camera.ClearColor = ParseColor("#2a2f3a");
  float half = glm::radians(camera.FieldOfView * 0.5f);
  float distance = glm::length(box.Extents) * 1.05f / std::sin(std::min(half, std::atan(std::tan(half) * aspect)));
  Quaternion turn = FromEuler({18, 155, 0});  // things look along their forward direction, so from before them
  camera.GetTransform().SetPose(box.Center - turn * Forward * distance, turn);
}

}  // namespace Core
