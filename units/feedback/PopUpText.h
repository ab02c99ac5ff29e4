#pragma once
#include "core/helpers/TaskSlot.h"
#include "engine/ui/graphics/TextLabel.h"

namespace Features::Player {

/// A text that briefly scales up when it changes.
class PopUpText : public Component {
public:
  /// `immediate` skips the animation.
  void SetValue(const std::string& value, bool immediate);

  RECORD(_text, _rectTransform)

private:
  Handle<TextLabel> _text;
  Handle<RectTransform> _rectTransform;  // the one that is scaled
  Core::TaskSlot _popUp;
};

}  // namespace Features::Player
