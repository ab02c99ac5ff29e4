#pragma once
#include "engine/ui/graphics/Graphic.h"

namespace Features::BattlePass {

/// Pulses a graphic's alpha to draw attention to it.
class FlickeringController : public Component {
public:
  RECORD(_graphic, _minAlpha, _maxAlpha, _rate)

protected:
  void Update() override;

private:
  Handle<Graphic> _graphic;
  float _minAlpha = 0;
  float _maxAlpha = 1;
  float _rate = 1;  // radians a second
};

}  // namespace Features::BattlePass
