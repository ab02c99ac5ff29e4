#pragma once
#include "engine/assets/Atlas.h"
#include "engine/ui/graphics/Graphic.h"

namespace Engine {

/// How much of an image is shown, and which way it fills up: to the right, upwards, or clockwise from the top.
enum class ImageFill { Whole, Horizontal, Vertical, Radial };

struct ImageLook {
  /// None: a plain rectangle.
  Optional<const Sprite*> Picture;
  /// Shown in place of the sprite; controls show their state with it.
  const Sprite* StatePicture = nullptr;
  ImageFill FillMethod = ImageFill::Whole;
  /// The visible fraction of a filled image.
  float FillAmount = 1;
  /// Keeps the sprite's aspect ratio, as large as the rectangle allows.
  bool KeepAspect = false;
  /// How many units of the canvas a pixel of the sprite's border takes.
  float BorderScale = 1;
  bool operator==(const ImageLook&) const = default;
};

/// Shows a sprite. One with a border keeps its corners and stretches its middle.
class Image : public Graphic, public ImageLook {
public:
  RECORD(Tint, CatchesPointers, _material, Picture, FillMethod, FillAmount, KeepAspect, BorderScale)

protected:
  void Build(VertexBuilder& triangles, const Rect& area) override;
  bool HasChanged() const override { return _shown != *this; }

private:
  ImageLook _shown;
};

}  // namespace Engine
