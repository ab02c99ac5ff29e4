#pragma once
#include "engine/base/Record.h"
#include "engine/scene/Component.h"

namespace Features::Player::Skills::Views {

/// Keeps a part of an effect upright at the feet of the unit that wears the effect, however he bends.
class AtFeet : public Component {
public:
  RECORD()

protected:
  void LateUpdate() override;
};

}  // namespace Features::Player::Skills::Views
