/*
 * Shows a button's state through its background, text and outline, reading the disabled and
 * pressed state anew each frame.
 */
#include "ui/controls/MercenaryButtonWidget.h"

#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"

namespace Features::UIControls {

DESCRIBE(MercenaryButtonWidget)

void MercenaryButtonWidget::SetBackgroundDefault(const Sprite& picture) {
  _buttonBackgroundDefault = &picture;
  ShowState();
}

// This must read the outline's alpha before Enabled sets it to 0, or the glow would have a target
// of 0.
void MercenaryButtonWidget::Created() { _initialAlpha = _outline->Tint.A; }

void MercenaryButtonWidget::Update() {
  ShowState();
  float target = _button->IsPressed() ? _initialAlpha : 0;
  _outline->Tint.A += (target - _outline->Tint.A) * Clamp01(Clock::Delta() * _outlineAlphaDamping);
}

void MercenaryButtonWidget::ShowState() {
  bool isDisabled = _button->IsDisabled();
  _buttonBackground->Picture = isDisabled ? _buttonBackgroundDisabled : _buttonBackgroundDefault;
  _text->Alpha = isDisabled ? 0.15f : 1;
}

}  // namespace Features::UIControls
