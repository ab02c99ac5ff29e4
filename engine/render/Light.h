#pragma once
#include "engine/base/Color.h"
#include "engine/scene/Component.h"

namespace Engine {

enum class LightType { Directional, Point };

/// Shines along its object's forward direction, as the sun does, or from its place to all sides.
class Light : public Component {
public:
  LightType Type = LightType::Point;
  Color Tint;
  float Intensity = 1;
  /// How far a point light reaches, in metres.
  float Range = 10;
  /// Only the brightest directional light throws shadows.
  bool Shadows = true;

  void Enabled() override;
  void Disabled() override;
};

}  // namespace Engine
