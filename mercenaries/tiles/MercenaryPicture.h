#pragma once
#include "engine/ui/graphics/Graphic.h"

namespace Features::Mercenaries {

/// Desaturates the portrait of a dead mercenary. The graphic must use "Materials/Grayscale".
inline void ShowDead(Graphic& picture, bool isDead) {
  static const PropertyId grayscale("_Grayscale");
  picture.OwnMaterial()->SetFloat(grayscale, isDead ? 1.0f : 0.0f);
}

}  // namespace Features::Mercenaries
