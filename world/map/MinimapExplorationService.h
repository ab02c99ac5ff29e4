#pragma once
#include "core/frame/WorldUpdate.h"
#include "units/interaction/HeroUnitSelectionService.h"
#include "units/registry/UnitsService.h"
#include "world/map/IMapService.h"

namespace Features::Minimap {

/// Remembers which parts of the map the hero has seen. They clear around him as he walks, and never grow dark again. A
/// place that everybody knows is clear from the beginning.
class MinimapExplorationService {
public:
  MinimapExplorationService(const IMapService& mapService, EngineWrappers::WorldUpdate& worldUpdate,
                            const Player::HeroUnitSelectionService& heroUnitSelectionService);

  /// A small picture of the map, opaque where it is explored.
  Texture Mask() const { return std::shared_ptr<const TextureData>(_mask); }

  /// The areas of which at least half are explored, as stored dungeons name them: by column and row, of
  /// ExploredArea::Size in each direction.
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
