#pragma once
#include "core/helpers/TaskSlot.h"
#include "units/feedback/FillController.h"

namespace Features::Player {

/// A bar that glides to its new length.
class ProgressBar : public Component {
public:
  /// `immediate` leaves the gliding out.
  void SetFill(float fillAmount, bool immediate);

  RECORD(_fillController)

private:
  Task<> GlideTo(float fillAmount);
  void Show(float fillAmount);

  Handle<FillController> _fillController;
  Core::TaskSlot _gliding;
  float _fill = 0;
};

/// A part of something as a share of the whole. There is no part of nothing.
inline float ShareOf(float part, float whole) { return whole > 0 ? part / whole : 0; }

}  // namespace Features::Player
