#pragma once
#include "engine/assets/TextureData.h"
#include "engine/base/Color.h"
#include "engine/base/Record.h"
#include "world/map/IMapService.h"

namespace Features::Minimap {

/// The map of a level that never changes: "Textures/Rendered/Minimap/hubMinimap.settings.json", which the build
/// generates beside its texture.
struct MinimapData {
  Vector3 Offset{0};  // the corner with the least x and z
  Vector3 Size{0};
  const TextureData* Minimap = nullptr;
  // Authoring inputs for painting the map, not read at run time.
  const TextureData* SplatMap = nullptr;
  Color BordersColor;
  Color FillColor;
  RECORD(Offset, Size, Minimap, SplatMap, BordersColor, FillColor)
};

/// The map of such a level.
class DrawnMapService : public IMapService {
public:
  const Engine::Bounds& Bounds() const override { return _bounds; }
  const Texture& Minimap() const override { return _minimap; }
  bool IsKnown() const override { return true; }

protected:
  explicit DrawnMapService(const MinimapData& map)
      : _bounds(Engine::Bounds::FromCorners(map.Offset, map.Offset + map.Size)), _minimap(map.Minimap) {}

private:
  Engine::Bounds _bounds;
  Texture _minimap;
};

}  // namespace Features::Minimap
