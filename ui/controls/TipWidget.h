#pragma once
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/graphics/TextLabel.h"

namespace Features::UIControls {

/// A speech bubble that draws the player's eye to what it points at. It is shown by switching its object on.
class TipWidget : public Component {
public:
  TextLabel& Text() { return *_text; }
  Engine::CanvasGroup& CanvasGroup() { return *_canvasGroup; }

  RECORD(_text, _canvasGroup)

private:
  Handle<TextLabel> _text;
  Handle<Engine::CanvasGroup> _canvasGroup;
};

}  // namespace Features::UIControls
