#pragma once
#include "engine/render/particles/LineRenderer.h"
#include "engine/scene/Handle.h"

namespace Features::Player::Skills::Views {

/// A beam between two units. The caller sets its two points every frame.
class HealWaveEffect : public Component {
public:
  LineRenderer& Line() const { return *_line; }

  RECORD(_line)

private:
  Handle<LineRenderer> _line;
};

}  // namespace Features::Player::Skills::Views
