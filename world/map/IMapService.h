#pragma once
#include "engine/base/Shapes.h"
#include "engine/render/Texture.h"

namespace Features::Minimap {

/// Which part of the world the map shows, and with which picture. Each scene has an idea of its own.
class IMapService {
public:
  virtual ~IMapService() = default;

  /// The box that the map covers, seen from above.
  virtual const Engine::Bounds& Bounds() const = 0;
  /// None where the picture is drawn when the scene opens.
  virtual const Texture& Minimap() const = 0;
  /// Whether everybody knows the place, so that nothing has to be discovered.
  virtual bool IsKnown() const { return false; }
};

}  // namespace Features::Minimap
