#pragma once
#include "engine/base/Record.h"
#include "engine/scene/Component.h"

namespace Features::Player::Skills::Views {

/// Keeps part of an effect upright at the feet of the unit that it is attached to, whatever the unit's pose.
class AtFeet : public Component {
public:
  RECORD()

protected:
  void LateUpdate() override;
};

}  // namespace Features::Player::Skills::Views
