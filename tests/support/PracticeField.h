#pragma once
#include "UnitsScene.h"

namespace Features {

/// The practice field without a player, for the game's own units.
class PracticeField : public UnitsScene {
public:
  PracticeField();
};

}  // namespace Features
