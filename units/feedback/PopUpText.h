#pragma once
#include "core/helpers/TaskSlot.h"
#include "engine/ui/graphics/TextLabel.h"

namespace Features::Player {

/// A text that swells for a moment when it changes.
class PopUpText : public Component {
public:
  /// `immediate` leaves the swelling out.
  void SetValue(const std::string& value, bool immediate);

  RECORD(_text, _rectTransform)

private:
  Handle<TextLabel> _text;
  Handle<RectTransform> _rectTransform;  // that swells
  Core::TaskSlot _popUp;
};

}  // namespace Features::Player
