#pragma once
#include "Modeler.h"
#include "Picture.h"

namespace Art {

/// The map of a land, from its source's line "map NAME area X Z X Z": where one can walk, seen from above.
struct LandMap {
  std::string Name;
  Picture Pixels;
  std::string Settings;  // what the game has to know beside the picture
};
LandMap DrawMap(const Model& land, const Line& line);

}  // namespace Art
