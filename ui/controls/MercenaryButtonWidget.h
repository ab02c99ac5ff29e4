#pragma once
#include "engine/ui/CanvasGroup.h"
#include "ui/controls/AdvancedButton.h"

namespace Features::UIControls {

/// The look of a tab in any window: it glows while held, and its text fades when it is disabled.
class MercenaryButtonWidget : public Component {
public:
  AdvancedButton& Button() { return *_button; }

  void SetBackgroundDefault(const Sprite& picture);

  RECORD(_outline, _button, _buttonBackground, _buttonBackgroundDefault, _buttonBackgroundDisabled, _text,
         _outlineAlphaDamping)

protected:
  void Created() override;
  void Enabled() override { _outline->Tint.A = 0; }
  void Disabled() override { _outline->Tint.A = 0; }
  void Update() override;

private:
  void ShowState();

  Handle<Image> _outline;
  Handle<AdvancedButton> _button;
  Handle<Image> _buttonBackground;
  const Sprite* _buttonBackgroundDefault = nullptr;
  const Sprite* _buttonBackgroundDisabled = nullptr;
  Handle<CanvasGroup> _text;
  float _outlineAlphaDamping = 17;  // damping rate, per second
  float _initialAlpha = 1;
};

}  // namespace Features::UIControls
