#pragma once
#include "engine/base/Record.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Handle.h"

namespace Features::Bosses {

/// Animates a boss portal opening and closing: its frame dissolves in, its fire fades in.
class UterusPortalView : public Component {
public:
  /// Closes it. Its object is deactivated once it is invisible.
  void Disable() { _targetFraction = 0; }

  RECORD(_frame, _fill, _frameDamping, _fillDamping)

protected:
  void Update() override;

private:
  std::vector<Handle<Renderer>> _frame;
  Handle<Renderer> _fill;
  float _frameDamping = 17;  // damping rate, per second
  float _fillDamping = 17;
  float _frameFraction = 0;
  float _fillFraction = 0;
  float _targetFraction = 1;
};

}  // namespace Features::Bosses
