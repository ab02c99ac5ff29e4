#pragma once
#include "engine/base/Record.h"
#include "engine/scene/Component.h"

namespace Rendering {

/// Lets the grass of a scene change its tint from place to place: stretches the picture of its tints over the land.
class SetGrassVariationTexture : public Component {
public:
  float Size = 80;           // metres that the picture covers
  Vector3 StartPosition{0};  // the corner with the least x and z

  void UpdateGrassVariationTextures();

  RECORD(Size, StartPosition)

protected:
  void Start() override { UpdateGrassVariationTextures(); }
};

}  // namespace Rendering
