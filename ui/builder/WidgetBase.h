#pragma once
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"

namespace Features::UIBuilder {

/// A part of the in-game UI, such as the joystick or the player's bars. It is on the root object of its template, with
/// the CanvasGroup that fades it.
///
/// One that is built with data has a nested record SetupData and a `void Setup(const SetupData&)`, which the builder
/// calls once.
class WidgetBase : public Component {
public:
  Engine::CanvasGroup& CanvasGroup() { return GetObject().Get<Engine::CanvasGroup>(); }
  Engine::Canvas& Canvas() { return *Engine::Canvas::Of(GetObject()); }

  /// The widget has faded out with its group, or was built while the group is hidden.
  virtual void OnHidden() {}
  /// Called before the services that the widget was built with are destroyed.
  virtual void Dispose() {}
};

}  // namespace Features::UIBuilder
