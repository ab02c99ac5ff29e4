#include "units/feedback/FillController.h"

#include "engine/scene/PartField.h"

namespace Features::Player {

DESCRIBE(ImageFill)
DESCRIBE(ShaderFill)
DESCRIBE(TransformAnchorsFill)
DESCRIBE(FillGroup)

void ShaderFill::SetFill(float fillAmount) {
  static const PropertyId fill("_Fill");
  _image->OwnMaterial()->SetFloat(fill, fillAmount);
}

void TransformAnchorsFill::SetFill(float fillAmount) {
  RectTransform& rect = RectTransform::Of(GetObject());
  rect.SetAnchors(rect.AnchorMin(), {std::min(fillAmount, 1.0f), 1});
  rect.SetAnchoredPosition({0, 0});
  rect.SetSizeDelta({0, 0});
}

}  // namespace Features::Player
