#pragma once
#include "ui/builder/WidgetBase.h"
#include "ui/controls/AdvancedButton.h"
#include "ui/controls/TipWidget.h"

namespace Features::Tutorial {

/// Opens the tutorial. Its tip points new players to it.
class TutorialButton : public UIBuilder::WidgetBase {
public:
  UIControls::AdvancedButton& Button() { return *_button; }
  UIControls::TipWidget& TipWidget() { return *_tipWidget; }

  RECORD(_button, _tipWidget)

private:
  Handle<UIControls::AdvancedButton> _button;
  Handle<UIControls::TipWidget> _tipWidget;
};

}  // namespace Features::Tutorial
