#pragma once
#include "engine/base/Record.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Handle.h"

namespace Features::Bosses {

/// How a portal of the boss tears open and closes again: its frame grows, its fire lights up.
class UterusPortalView : public Component {
public:
  /// Closes it. Once nothing is seen any more, its object is switched off.
  void Disable() { _targetFraction = 0; }

  RECORD(_frame, _fill, _frameDamping, _fillDamping)

protected:
  void Update() override;

private:
  std::vector<Handle<Renderer>> _frame;
  Handle<Renderer> _fill;
  float _frameDamping = 17;  // shares of the way that is left, a second
  float _fillDamping = 17;
  float _frameFraction = 0;
  float _fillFraction = 0;
  float _targetFraction = 1;
};

}  // namespace Features::Bosses
