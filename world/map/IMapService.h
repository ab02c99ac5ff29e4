#pragma once
#include "engine/base/Shapes.h"
#include "engine/render/Texture.h"

namespace Features::Minimap {

/// The part of the world that the minimap covers, and its texture. Each scene has its own implementation.
class IMapService {
public:
  virtual ~IMapService() = default;

  /// The box that the map covers, seen from above.
  virtual const Engine::Bounds& Bounds() const = 0;
  /// Empty in scenes that render the texture when they open.
  virtual const Texture& Minimap() const = 0;
  /// Whether the whole map is explored from the start.
  virtual bool IsKnown() const { return false; }
};

}  // namespace Features::Minimap
