#pragma once
#include "ui/builder/UIBuilderService.h"
#include "world/map/HUDMinimapWidget.h"
#include "world/map/MinimapExplorationService.h"

namespace Features::Minimap {

/// Shows the minimap, and updates the positions of the hero and the markers every frame.
///
/// The map scrolls opposite to the hero, so a map position is the offset from a point to the map's centre, as a
/// fraction of the map's size: at the right edge x is -0.5.
class MinimapService {
public:
  MinimapService(UIBuilder::UIBuilderService& uiBuilderService,
                 const Player::HeroUnitSelectionService& heroUnitSelectionService,
                 EngineWrappers::WorldUpdate& worldUpdate, const ResourcesService& resourcesService,
                 const IMapService& mapService, const MinimapExplorationService& minimapExplorationService);

  const Bounds& WorldBounds() const { return _mapService.Bounds(); }
  void ChangeMinimap(const Texture& picture) { _widget.SetMinimapTexture(picture); }

  /// Marks something for as long as the scene is open.
  void AddMarker(Transform& target, const Text& type, const Text& iconPath);

private:
  void OnUpdate();
  Vector2 TransformCoordinates(Vector3 place) const;
  /// From the lower left corner of the map, 0 to 1.
  Vector2 TransformCoordinatesUV(Vector3 place) const;

  const Player::HeroUnitSelectionService& _heroUnitSelectionService;
  const ResourcesService& _resourcesService;
  const IMapService& _mapService;
  HUDMinimapWidget& _widget;
  std::vector<MarkerData> _markers;
  Subscriptions _subscriptions;
};

}  // namespace Features::Minimap
