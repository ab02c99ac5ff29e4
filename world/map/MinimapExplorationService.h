#pragma once
#include "core/frame/WorldUpdate.h"
#include "units/interaction/HeroUnitSelectionService.h"
#include "units/registry/UnitsService.h"
#include "world/map/IMapService.h"

namespace Features::Minimap {

/// The minimap's fog of war. Cells around the hero are revealed as he walks, and stay revealed. A known map
/// (IMapService::IsKnown) is revealed from the start.
class MinimapExplorationService {
public:
  MinimapExplorationService(const IMapService& mapService, EngineWrappers::WorldUpdate& worldUpdate,
                            const Player::HeroUnitSelectionService& heroUnitSelectionService);

  /// A small texture over the map, opaque where it is explored.
  Texture Mask() const { return std::shared_ptr<const TextureData>(_mask); }

  /// The areas that are at least half explored, in the form that a stored dungeon uses: column and row in a grid of
  /// ExploredArea::Size areas per side.
  std::vector<Vector2Int> GetExploredAreas() const;
  void SetExploredAreas(std::span<const Vector2Int> areas);

private:
  static constexpr int Size = 16;  // cells in each direction

  void Update();
  void SetExplored(Vector2Int from, Vector2Int to);

  const IMapService& _mapService;
  const Player::HeroUnitSelectionService& _heroUnitSelectionService;
  std::shared_ptr<TextureData> _mask;
  Subscriptions _subscriptions;
};

}  // namespace Features::Minimap
