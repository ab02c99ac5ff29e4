#pragma once
#include "Modeler.h"
#include "Picture.h"

namespace Art {

/// The map of a land, from its source's line "map NAME area X Z X Z": the walkable area, seen from above.
struct LandMap {
  std::string Name;
  Picture Pixels;
  std::string Settings;  // the settings file that goes with the image
};
LandMap DrawMap(const Model& land, const Line& line);

}  // namespace Art
