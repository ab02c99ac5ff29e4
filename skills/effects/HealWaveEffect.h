#pragma once
#include "engine/render/particles/LineRenderer.h"
#include "engine/scene/Handle.h"

namespace Features::Player::Skills::Views {

/// A band that ties two units together. Who uses it sets its two points each frame.
class HealWaveEffect : public Component {
public:
  LineRenderer& Line() const { return *_line; }

  RECORD(_line)

private:
  Handle<LineRenderer> _line;
};

}  // namespace Features::Player::Skills::Views
