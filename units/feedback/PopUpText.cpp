/*
 * Replaces a label's text and, unless told otherwise, pulses its scale.
 */
#include "units/feedback/PopUpText.h"

#include "engine/scene/PartField.h"
#include "ui/animations/UIAnimations.h"

namespace Features::Player {

DESCRIBE(PopUpText)

void PopUpText::SetValue(const std::string& value, bool immediate) {
  _text->Text = value;
  _popUp.Stop();
  // A pulse stopped midway could leave the label enlarged, so the scale returns to 1 first.
  _rectTransform->GetTransform().SetLocalScale(Vector3(1));
  if (!immediate)
    _popUp.Start(TasksWhileAlive(), [this] { return UIAnimations::PopUp(*_rectTransform, 1, 1.05f, 0.2f); });
}

}  // namespace Features::Player
