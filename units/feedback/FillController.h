#pragma once
#include "engine/ui/graphics/Image.h"

namespace Features::Player {

/// Displays a fill level, so that the caller need not know how a bar is drawn.
class FillController : public Component {
public:
  /// 0 is empty, 1 is full.
  virtual void SetFill(float fillAmount) = 0;
};

/// Sets an image's fill amount.
class ImageFill : public FillController {
public:
  void SetFill(float fillAmount) override { _image->FillAmount = fillAmount; }

  RECORD(_image)

private:
  Handle<Image> _image;
};

/// Passes the fill level to an image's shader as "_Fill". No scene uses it.
class ShaderFill : public FillController {
public:
  void SetFill(float fillAmount) override;

  RECORD(_image)

private:
  Handle<Image> _image;
};

/// Stretches its own element over a share of its parent, so that rounded ends stay round. No scene uses it.
class TransformAnchorsFill : public FillController {
public:
  void SetFill(float fillAmount) override;

  RECORD()
};

/// Fills several at once. No scene uses it.
class FillGroup : public FillController {
public:
  void SetFill(float fillAmount) override {
    for (const auto& child : _childrenControllers) child->SetFill(fillAmount);
  }

  RECORD(_childrenControllers)

private:
  std::vector<Handle<FillController>> _childrenControllers;
};

}  // namespace Features::Player
