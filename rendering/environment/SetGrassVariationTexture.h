#pragma once
#include "engine/base/Record.h"
#include "engine/scene/Component.h"

namespace Rendering {

/// Varies the tint of a scene's grass by mapping a tint texture over the terrain, through global shader values.
class SetGrassVariationTexture : public Component {
public:
  float Size = 80;           // metres that the texture covers
  Vector3 StartPosition{0};  // the corner with the lowest x and z

  void UpdateGrassVariationTextures();

  RECORD(Size, StartPosition)

protected:
  void Start() override { UpdateGrassVariationTextures(); }
};

}  // namespace Rendering
