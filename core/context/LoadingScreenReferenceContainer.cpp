#include "core/context/LoadingScreenReferenceContainer.h"

#include "core/helpers/CanvasBuilder.h"
#include "engine/platform/Application.h"
#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"
#include "engine/tasks/Clock.h"

namespace Core {

DESCRIBE(LoadingScreenReferenceContainer)

namespace {

/// Fades out the contents first and the dark background after them: the game never shows through the text, and the
/// scene's first frames, in which it still settles, stay hidden.
Task<> DrawBack(Handle<CanvasGroup> screen, Handle<CanvasGroup> contents) {
  constexpr float Time = 0.4f;
  constexpr float LongestStep = 0.05f;  // the frame in which a scene was built took far longer
  for (float time = 0; time < Time; time += std::min(Clock::RealDelta(), LongestStep)) {
    float left = 2 * (1 - time / Time);
    contents->Alpha = Clamp01(left - 1);
    screen->Alpha = Clamp01(left);
    co_await NextFrame();
    if (!screen) co_return;
  }
  Canvas::Of(screen->GetObject())->GetObject().Destroy();
}

}  // namespace

LoadingScreenReferenceContainer& LoadingScreenReferenceContainer::Show(
    const LoadingScreenReferenceContainer& original) {
  Canvas& canvas = CanvasBuilder::BuildDefaultCanvas(SortingOrder);
  canvas.GetObject().MakePersistent();
  return Instantiate(original, canvas.GetTransform());
}

void LoadingScreenReferenceContainer::Remove() {
  constexpr int OverEverything = 32767;
  auto& screen = GetObject().Add<CanvasGroup>();
  screen.BlocksPointers = false;
  Canvas::Of(GetObject())->SortingOrder = OverEverything;
  screen.TasksWhileAlive().Run(DrawBack(screen, _contents));
  Destroy();  // only this component; the rest fades out while the game runs
}

void LoadingScreenReferenceContainer::Created() {
  _copyDebugTextButton->Clicked.Subscribe(_subscriptions, [this] { Application::CopyText(_debugText->Text); });
}

}  // namespace Core
