#pragma once
#include "engine/ui/graphics/TextLabel.h"

namespace Features::Items::Info {

/// One line of text about an item. No scene uses it: the lines of a card are StatInfoWidgets.
class ItemStatWidget : public Component {
public:
  const std::string& Text() const { return _text->Text; }
  void SetText(std::string text) { _text->Text = std::move(text); }

  RECORD(_text)

private:
  Handle<TextLabel> _text;
};

}  // namespace Features::Items::Info
