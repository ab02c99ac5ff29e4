#pragma once
#include "engine/base/Record.h"

namespace Rendering {

/// The shaders that every build must contain although no material names them, since post-processing looks them up by
/// name. It is the settings asset "Configs/AlwaysIncludedShaders"; no scene uses it, and a test checks the list.
struct AlwaysIncludedShaders {
  std::vector<std::string> Shaders;  // paths below assets/Shaders
  RECORD(Shaders)
};

}  // namespace Rendering
