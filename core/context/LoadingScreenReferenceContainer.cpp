#include "core/context/LoadingScreenReferenceContainer.h"

#include "core/helpers/CanvasBuilder.h"
#include "engine/platform/Application.h"
#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"

namespace Core {

DESCRIBE(LoadingScreenReferenceContainer)

LoadingScreenReferenceContainer& LoadingScreenReferenceContainer::Show(
    const LoadingScreenReferenceContainer& original) {
  Canvas& canvas = CanvasBuilder::BuildDefaultCanvas(SortingOrder);
  canvas.GetObject().MakePersistent();
  return Instantiate(original, canvas.GetTransform());
}

void LoadingScreenReferenceContainer::Remove() { Canvas::Of(GetObject())->GetObject().Destroy(); }

void LoadingScreenReferenceContainer::Created() {
  _copyDebugTextButton->Clicked.Subscribe(_subscriptions, [this] { Application::CopyText(_debugText->Text); });
}

}  // namespace Core
