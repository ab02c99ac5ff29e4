#pragma once
#include "engine/render/frame/DrawList.h"
#include "engine/render/LightProbe.h"

namespace Engine {

class Light;

/// The lights that count for one camera, and which of them reach a thing.
class SceneLights {
public:
  struct PointLight {
    Vector3 Position;
    float Range;
    Vector3 Color;  // linear, times intensity
  };

  /// Takes the active lights in these layers, of the point lights those nearest to a place.
  void Choose(uint32_t layers, Vector3 near);

  /// The brightest directional light, which throws the shadows, or none.
  const Light* Sun() const { return _sun; }
  std::span<const PointLight> PointLights() const { return _points; }

  /// The light on something in this box: the scene's light around it or, when it has one, its own.
  ObjectLight LightOn(const Bounds& box, const LightProbe* customProbe) const;

private:
  void ChoosePointLights(Vector3 near);

  std::vector<const Light*> _active;

  const Light* _sun = nullptr;
  LightProbe _fill;  // the weaker directional lights
  std::vector<PointLight> _points;
};

}  // namespace Engine
