#pragma once
#include "engine/base/Color.h"
#include "engine/base/Record.h"
#include "engine/scene/Component.h"

namespace Engine {

enum class LightType { Directional, Point };

/// Shines along its object's forward direction, as the sun does, or from its place to all sides. It counts for the
/// cameras that see its layer.
class Light : public Component {
public:
  LightType Type = LightType::Point;
  Color Tint;
  float Intensity = 1;
  /// How far a point light reaches, in metres.
  float Range = 10;
  /// Shines into light probes only, when something paints them. So a dungeon can have many lights that cost nothing.
  bool IsBaked = false;

  RECORD(Type, Tint, Intensity, Range, IsBaked)

protected:
  void Enabled() override;
  void Disabled() override;
};

}  // namespace Engine
