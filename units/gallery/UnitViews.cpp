/*
 * Sets up two scenes for pictures: all unit types in rows, and the hero in each outfit with a
 * preview model beside him. Both build a stage first and finish with LookFrom, which adds the
 * lights and a camera.
 */
#include "units/gallery/UnitViews.h"

#include "core/pictures/Pictures.h"
#include "engine/render/Camera.h"
#include "engine/render/Light.h"
#include "engine/render/SceneLight.h"
#include "units/gallery/UnitStage.h"

namespace Features::Units {
namespace {

void MakeLight() {
  SceneObject::Make("Light").Add<SceneLight>();
  SceneObject& sun = SceneObject::Make("Sun");
  sun.Add<Light>().Type = LightType::Directional;
  sun.GetTransform().SetRotation(FromEuler({50, 35, 0}));
}

void LookFrom(Vector3 position, float pitch) {
  MakeLight();
  SceneObject& camera = SceneObject::Make("Camera");
  camera.GetTransform().SetPose(position, FromEuler({pitch, 0, 0}));
  camera.Add<Engine::Camera>().ClearColor = ParseColor("#5b6b45");
}

void ShowUnits() {
  constexpr int RowLength = 10;
  auto& stage = SceneObject::Make("Stage").Add<UnitStage>();
  // A copy is sorted, since the stage hands out its config as const.
  std::vector<UnitData> types(stage.Types().Data.begin(), stage.Types().Data.end());
  std::ranges::stable_sort(types, {}, &UnitData::Height);  // nobody stands behind a giant
  int count = 0;
  for (const UnitData& data : types) {
    // Ten units to a row, centred on x = 0: column 0 stands at -7.65 and column 9 at 7.65. Unit 12
    // gets column 2 of the second row, at x = -4.25 and z = 2.2.
    stage.Add(data, {(count % RowLength - RowLength / 2 + 0.5f) * 1.7f, 0, float(count / RowLength) * 2.2f}, {});
    count++;
  }
  LookFrom({0, 7.6f, -6.2f}, 35);
}

void ShowWardrobe() {
  auto& stage = SceneObject::Make("Stage").Add<UnitStage>();
  // The hero must be the first entry of the units config.
  const UnitData& hero = stage.Types().Data.front();
  float x = -4.5f;
  for (const std::vector<Piece>& outfit : Outfits) {
    auto& animator = stage.Add(hero, {x, 0, 0}, outfit).AnimatorProxy();
    // The slot alone is not enough, as the axe and the staff also come last, but in the right
    // hand.
    bool isArcher =
        !outfit.empty() && outfit.back().Slot == EquipmentType::Weapon && outfit.back().Hand == AttachPoint::HandLeft;
    animator.SetTrigger(isArcher ? "attackBow" : "attack");
    stage.AddPreview(hero, {(x + 1) * 1.3f, 0, 1.6f}, outfit);  // seen through the gap beside him
    x += 2;
  }
  LookFrom({0, 2.5f, -5.3f}, 14);
}

}  // namespace

void AddUnitViews() {
  Pictures::Add("Units", &ShowUnits);
  Pictures::Add("Wardrobe", &ShowWardrobe);
}

}  // namespace Features::Units
