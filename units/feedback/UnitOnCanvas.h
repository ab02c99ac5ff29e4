#pragma once
#include "engine/ui/RectTransform.h"
#include "ui/camera/IGameCamera.h"
#include "units/interaction/HeroUnitSelectionService.h"

namespace Features::Player {

/// A unit's rectangle on a canvas.
Rect FindUnitOn(const RectTransform& canvas, const Engine::Camera& camera, const Units::UnitInstance& unit);

/// The hero's rectangle on a canvas, which labels and floating texts avoid.
std::optional<Rect> FindHeroOn(const RectTransform& canvas, const Camera::IGameCamera& gameCamera,
                               const HeroUnitSelectionService& heroUnitSelectionService);

}  // namespace Features::Player
