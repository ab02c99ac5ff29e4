#pragma once
#include "core/helpers/TaskSlot.h"
#include "units/feedback/FillController.h"

namespace Features::Player {

/// A bar that animates to its new length.
class ProgressBar : public Component {
public:
  /// `immediate` skips the animation.
  void SetFill(float fillAmount, bool immediate);

  RECORD(_fillController)

private:
  Task<> GlideTo(float fillAmount);
  void Show(float fillAmount);

  Handle<FillController> _fillController;
  Core::TaskSlot _gliding;
  float _fill = 0;
};

/// part / whole, or 0 when `whole` is not positive.
inline float ShareOf(float part, float whole) { return whole > 0 ? part / whole : 0; }

}  // namespace Features::Player
