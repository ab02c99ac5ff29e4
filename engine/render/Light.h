#pragma once
#include "engine/base/Color.h"
#include "engine/base/Record.h"
#include "engine/scene/Component.h"

namespace Engine {

enum class LightType { Directional, Point };

/// A directional light along its object's forward direction, or a point light at its position. It affects the cameras
/// that render its layer.
class Light : public Component {
public:
  LightType Type = LightType::Point;
  Color Tint;
  float Intensity = 1;
  /// Of a point light, in metres.
  float Range = 10;
  /// Contributes only when light probes are baked, so a dungeon can have many lights at no cost per frame.
  bool IsBaked = false;

  RECORD(Type, Tint, Intensity, Range, IsBaked)

protected:
  void Enabled() override;
  void Disabled() override;
};

}  // namespace Engine
