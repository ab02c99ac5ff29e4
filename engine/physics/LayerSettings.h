#pragma once
#include "engine/base/Record.h"

namespace Engine {

/// The layers of a game, in the order of their numbers. The first is that of every object that names none.
struct LayerSettings {
  struct Layer {
    std::string Name;
    /// The layers that its triggers and bodies collide with. Empty means all.
    std::vector<std::string> Meets;
    /// Its objects are only visual: the navigation mesh ignores them.
    bool ForShow = false;
    RECORD(Name, Meets, ForShow)
  };
  std::vector<Layer> Layers;
  RECORD(Layers)
};

}  // namespace Engine
