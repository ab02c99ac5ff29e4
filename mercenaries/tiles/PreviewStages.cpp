/*
 * Replaces the model on a stage and keeps the camera active only while there is one.
 */
#include "mercenaries/tiles/PreviewStages.h"

#include "engine/scene/PartField.h"

namespace Features::Mercenaries {

DESCRIBE(PreviewStage)
DESCRIBE(PreviewStages)

void PreviewStage::Show(Component* figure) const {
  for (Transform* before : Root->Children()) before->GetObject().Destroy();
  Camera->GetObject().SetActive(figure != nullptr);
  if (!figure) return;
  Transform& transform = figure->GetTransform();
  // The parent comes first, because the position and rotation set next are relative to it.
  transform.SetParent(Root.Get());
  transform.SetLocalPosition(Vector3(0));
  transform.SetLocalRotation({1, 0, 0, 0});
}

}  // namespace Features::Mercenaries
