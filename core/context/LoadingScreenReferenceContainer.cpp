#include "core/context/LoadingScreenReferenceContainer.h"

#include "core/helpers/CanvasBuilder.h"
#include "engine/platform/Application.h"
#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"
#include "engine/tasks/Clock.h"
#include "engine/ui/CanvasGroup.h"

namespace Core {

DESCRIBE(LoadingScreenReferenceContainer)

namespace {

/// Draws a picture back slowly at first: what the new scene still puts in order in its first moment stays hidden.
Task<> DrawBack(Handle<CanvasGroup> picture) {
  constexpr float Time = 0.35f;
  constexpr float LongestStep = 0.05f;  // the frame in which a scene was built took far longer
  for (float time = 0; time < Time; time += std::min(Clock::RealDelta(), LongestStep)) {
    picture->Alpha = 1 - (time / Time) * (time / Time);
    co_await NextFrame();
    if (!picture) co_return;
  }
  Canvas::Of(picture->GetObject())->GetObject().Destroy();
}

}  // namespace

LoadingScreenReferenceContainer& LoadingScreenReferenceContainer::Show(
    const LoadingScreenReferenceContainer& original) {
  Canvas& canvas = CanvasBuilder::BuildDefaultCanvas(SortingOrder);
  canvas.GetObject().MakePersistent();
  return Instantiate(original, canvas.GetTransform());
}

void LoadingScreenReferenceContainer::Remove() {
  auto& picture = GetObject().Add<CanvasGroup>();
  picture.BlocksPointers = false;
  picture.TasksWhileAlive().Run(DrawBack(picture));
  Destroy();  // the game goes on behind the picture
}

void LoadingScreenReferenceContainer::Created() {
  _copyDebugTextButton->Clicked.Subscribe(_subscriptions, [this] { Application::CopyText(_debugText->Text); });
}

}  // namespace Core
