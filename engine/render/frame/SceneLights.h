#pragma once
#include "engine/render/frame/DrawList.h"
#include "engine/render/LightProbe.h"

namespace Engine {

class Light;

/// The lights of one camera, and the choice among them for each object.
class SceneLights {
public:
  struct PointLight {
    Vector3 Position;
    float Range;
    Vector3 Color;  // linear, multiplied by intensity
  };

  /// Gathers the active lights on these layers. If there are too many point lights, keeps those closest to `near`.
  void Choose(uint32_t layers, Vector3 near);

  /// The brightest directional light, which casts the shadows, or null.
  const Light* Sun() const { return _sun; }
  std::span<const PointLight> PointLights() const { return _points; }

  /// The lighting of an object with these bounds: the four strongest point lights, and the scene's ambient light unless
  /// a custom probe replaces it.
  ObjectLight LightOn(const Bounds& box, const LightProbe* customProbe) const;

private:
  void ChoosePointLights(Vector3 near);

  std::vector<const Light*> _active;

  const Light* _sun = nullptr;
  LightProbe _fill;  // the other directional lights
  std::vector<PointLight> _points;
};

}  // namespace Engine
