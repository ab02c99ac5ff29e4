#pragma once
#include "engine/ui/RectTransform.h"
#include "ui/camera/IGameCamera.h"
#include "units/interaction/HeroUnitSelectionService.h"

namespace Features::Player {

/// The part of a canvas where a unit is seen.
Rect FindUnitOn(const RectTransform& canvas, const Engine::Camera& camera, const Units::UnitInstance& unit);

/// The part of a canvas where the hero is seen, which names and numbers leave free.
std::optional<Rect> FindHeroOn(const RectTransform& canvas, const Camera::IGameCamera& gameCamera,
                               const HeroUnitSelectionService& heroUnitSelectionService);

}  // namespace Features::Player
