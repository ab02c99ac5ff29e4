#pragma once
#include "core/analytics/WindowType.h"
#include "core/helpers/TaskSlot.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "ui/builder/WidgetGroup.h"

namespace Features::UIBuilder {

/// A window. It stands on the top object of its template, beside the CanvasGroup that fades it, and lies on a canvas of
/// its own.
///
/// Each class has a nested record SetupData with all that the window shows and calls, and a
/// `void Setup(const SetupData&, Canvas&)`, which the builder calls once, before the window appears. A window never
/// closes itself: whoever opened it hides it.
class WindowBase : public Component {
public:
  Engine::CanvasGroup& CanvasGroup() { return GetObject().Get<Engine::CanvasGroup>(); }

  /// The window has faded out and is about to go. It does not come when a window ends with its scene: what must end
  /// then, too, belongs to a Subscriptions or Tasks member.
  virtual void Dispose() {}

private:
  friend class UIBuilderService;
  Core::TaskSlot _fade;
  std::vector<WidgetGroup> _hides;  // while it is open
  std::vector<WidgetGroup> _shows;
  std::optional<Core::WindowType> _reportsAs;  // when it opens and closes
  bool _isHidden = false;
};

}  // namespace Features::UIBuilder
