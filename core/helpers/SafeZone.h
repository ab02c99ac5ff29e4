#pragma once
#include "engine/ui/RectTransform.h"

namespace Core {

/// Keeps its element off the notches and rounded corners of the screen.
class SafeZone : public Component {
public:
  /// Keeps clear of them above and below, too, and not only at the sides.
  bool ApplyY = false;

  RECORD(ApplyY)

protected:
  void Created() override { Apply(); }
  void Update() override;

private:
  void Apply();

  Rect _safeArea;
  Vector2 _screenSize{0};
};

}  // namespace Core
