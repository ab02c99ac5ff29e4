#include "units/feedback/HeroOnCanvas.h"

#include "core/helpers/AMath.h"

namespace Features::Player {

std::optional<Rect> FindHeroOn(const RectTransform& canvas, const Camera::IGameCamera& gameCamera,
                               const HeroUnitSelectionService& heroUnitSelectionService) {
  constexpr float Breadth = 0.6f;  // of his figure, in its heights
  constexpr float Hair = 0.3f;     // stands above his height
  auto hero = heroUnitSelectionService.Hero();
  const Engine::Camera* camera = gameCamera.Camera();
  if (!hero || !camera) return std::nullopt;
  const Vector3 feet = hero->Position();
  auto seen = [&](Vector3 point) { return Core::AMath::WorldToCanvas(canvas, *camera, point).Position; };
  const Vector2 low = seen(feet), high = seen(feet + Up * (hero->Data.Height + Hair));
  const Vector2 size{Breadth * (high.y - low.y), high.y - low.y};
  return Rect{{low.x - size.x / 2, low.y}, size};
}

}  // namespace Features::Player
