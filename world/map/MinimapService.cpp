#include "world/map/MinimapService.h"

#include "core/container/Service.h"

namespace Features::Minimap {

MinimapService::MinimapService(UIBuilder::UIBuilderService& uiBuilderService,
                               const Player::HeroUnitSelectionService& heroUnitSelectionService,
                               EngineWrappers::WorldUpdate& worldUpdate, const ResourcesService& resourcesService,
                               const IMapService& mapService,
                               const MinimapExplorationService& minimapExplorationService)
    : _heroUnitSelectionService(heroUnitSelectionService),
      _resourcesService(resourcesService),
      _mapService(mapService),
      _widget(uiBuilderService.BuildWidget<HUDMinimapWidget>("MinimapWidget", UIBuilder::WidgetGroup::HUD, 2)) {
  _widget.GetTransform().MoveFirst();  // when it is open, it lies below the buttons
  worldUpdate.OnUpdate.Subscribe(_subscriptions, this, &MinimapService::OnUpdate);
  Vector3 size = WorldBounds().Size();
  _widget.SetMinimapRatio(size.x / size.z);
  _widget.SetMask(minimapExplorationService.Mask());
  _widget.SetMinimapTexture(mapService.Minimap());
}

void MinimapService::AddMarker(Transform& target, const Text& type, const Text& iconPath) {
  _markers.push_back({type, _resourcesService.LoadResource<Sprite>(iconPath.View()), target});
}

Vector2 MinimapService::TransformCoordinates(Vector3 place) const {
  Vector3 way = (WorldBounds().Center - place) / WorldBounds().Size();
  return {way.x, way.z};
}

Vector2 MinimapService::TransformCoordinatesUV(Vector3 place) const {
  return glm::clamp(Vector2(0.5f) - TransformCoordinates(place), Vector2(0), Vector2(1));
}

void MinimapService::OnUpdate() {
  auto unit = _heroUnitSelectionService.Hero();
  if (!unit) return;
  for (MarkerData& marker : _markers)
    if (marker.WorldTransform) marker.Position = TransformCoordinates(marker.WorldTransform->Position());
  const Transform& hero = unit->View.GetTransform();
  _widget.CurrentMinimapWidget().Refresh({.Offset = TransformCoordinates(hero.Position()),
                                          .Coordinates = TransformCoordinatesUV(hero.Position()),
                                          .Yaw = ToEuler(hero.Rotation()).y},
                                         _markers);
}

}  // namespace Features::Minimap

template struct Core::Service<Features::Minimap::MinimapService>;
