#pragma once
#include "core/analytics/WindowType.h"
#include "core/helpers/TaskSlot.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "ui/builder/WidgetGroup.h"

namespace Features::UIBuilder {

/// A window. It is on the root object of its template, with the CanvasGroup that fades it, and has a canvas of its own.
///
/// Each class has a nested record SetupData with the window's data and callbacks, and a `void Setup(const SetupData&,
/// Canvas&)`, which the builder calls once, before the window appears. A window never closes itself: the code that
/// opened it hides it.
class WindowBase : public Component {
public:
  Engine::CanvasGroup& CanvasGroup() { return GetObject().Get<Engine::CanvasGroup>(); }

  /// Called when the window has faded out, before it is destroyed. Not called when it is destroyed with its scene:
  /// anything that must end then too belongs in a Subscriptions or Tasks member.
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
