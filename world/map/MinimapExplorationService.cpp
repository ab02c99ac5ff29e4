#include "world/map/MinimapExplorationService.h"

#include "core/container/Service.h"
#include "engine/base/Log.h"
#include "shared/data/Profile.h"

namespace Features::Minimap {

namespace {

constexpr Pixel Dark{0, 0, 0, 0}, Clear{0, 0, 0, 255};
constexpr int Areas = Backend::Shared::Data::UserProfile::Features::ExploredArea::Size;

}  // namespace

MinimapExplorationService::MinimapExplorationService(const IMapService& mapService,
                                                     EngineWrappers::WorldUpdate& worldUpdate,
                                                     const Player::HeroUnitSelectionService& heroUnitSelectionService)
    : _mapService(mapService),
      _heroUnitSelectionService(heroUnitSelectionService),
      _mask(std::make_shared<TextureData>(Size, Size, Dark)) {
  if (mapService.IsKnown())
    SetExplored({0, 0}, {Size, Size});
  else
    worldUpdate.OnUpdate.Subscribe(_subscriptions, this, &MinimapExplorationService::Update);
}

void MinimapExplorationService::Update() {
  constexpr float Sight = 0.1f;  // a share of the map
  auto hero = _heroUnitSelectionService.Hero();
  if (!hero) return;
  const Bounds& box = _mapService.Bounds();
  Vector3 place = (hero->Position() - box.Min()) / box.Size();
  for (int x = 0; x < Size; x++)
    for (int z = 0; z < Size; z++) {
      if (_mask->At(x, z) == Clear) continue;
      Vector2 way = Vector2(place.x, place.z) - Vector2(x, z) / float(Size);  // to the cell's corner
      if (glm::dot(way, way) <= Sight * Sight) SetExplored({x, z}, {x + 1, z + 1});
    }
}

std::vector<Vector2Int> MinimapExplorationService::GetExploredAreas() const {
  constexpr int Cells = Size / Areas;
  std::vector<Vector2Int> explored;
  for (int x = 0; x < Areas; x++)
    for (int z = 0; z < Areas; z++) {
      int count = 0;
      for (int i = 0; i < Cells * Cells; i++) count += _mask->At(x * Cells + i % Cells, z * Cells + i / Cells) == Clear;
      if (count * 2 >= Cells * Cells) explored.emplace_back(x, z);
    }
  return explored;
}

void MinimapExplorationService::SetExploredAreas(std::span<const Vector2Int> areas) {
  constexpr int Cells = Size / Areas;
  for (Vector2Int area : areas)
    if (area.x >= 0 && area.x < Areas && area.y >= 0 && area.y < Areas)
      SetExplored(area * Cells, area * Cells + Cells);
    else
      Log::Error("The map has no area {}, {}", area.x, area.y);
}

void MinimapExplorationService::SetExplored(Vector2Int from, Vector2Int to) {
  std::array<Pixel, Size * Size> cells;
  cells.fill(Clear);
  Vector2Int size = to - from;
  _mask->SetPixels(from, size, std::span(cells).first(static_cast<size_t>(size.x) * size.y));
}

}  // namespace Features::Minimap

template struct Core::Service<Features::Minimap::MinimapExplorationService>;
