#pragma once
#include "Fighters.h"
#include "UnitsScene.h"

namespace Features {

/// The practice field without a player: its Fighters are two teams of the game's own units.
class PracticeField : public UnitsScene {
public:
  PracticeField();
};

}  // namespace Features
