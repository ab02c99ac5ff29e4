/*
 * Projects a unit's feet and the top of its head onto a canvas and builds a rectangle between the
 * two points. The hero's variant is empty while there is no hero or no camera.
 */
#include "units/feedback/UnitOnCanvas.h"

#include "core/helpers/AMath.h"

namespace Features::Player {

Rect FindUnitOn(const RectTransform& canvas, const Engine::Camera& camera, const Units::UnitInstance& unit) {
  constexpr float Breadth = 0.6f;  // relative to the height
  constexpr float Hair = 0.3f;     // extends above the unit's height
  const Vector3 feet = unit.Position();
  auto seen = [&](Vector3 point) { return Core::AMath::WorldToCanvas(canvas, camera, point).Position; };
  const Vector2 low = seen(feet), high = seen(feet + Up * (unit.Data.Height + Hair));
  // The width follows from the projected height, so it shrinks with distance: a unit 200 high on
  // the canvas is 120 wide.
  const Vector2 size{Breadth * (high.y - low.y), high.y - low.y};
  // The corner lies half a width left of the feet, which centres the rectangle on them.
  return Rect{{low.x - size.x / 2, low.y}, size};
}

std::optional<Rect> FindHeroOn(const RectTransform& canvas, const Camera::IGameCamera& gameCamera,
                               const HeroUnitSelectionService& heroUnitSelectionService) {
  auto hero = heroUnitSelectionService.Hero();
  const Engine::Camera* camera = gameCamera.Camera();
  if (!hero || !camera) return std::nullopt;
  return FindUnitOn(canvas, *camera, *hero);
}

}  // namespace Features::Player
