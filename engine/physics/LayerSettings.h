#pragma once
#include "engine/base/Record.h"

namespace Engine {

/// The layers of a game, in the order of their numbers. The first is that of every object that names none.
struct LayerSettings {
  struct Layer {
    std::string Name;
    /// The layers with which its triggers and bodies have to do. None named: all.
    std::vector<std::string> Meets;
    /// Its things are only looked at: nobody walks on them or around them.
    bool ForShow = false;
    RECORD(Name, Meets, ForShow)
  };
  std::vector<Layer> Layers;
  RECORD(Layers)
};

}  // namespace Engine
