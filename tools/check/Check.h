#pragma once
#include "Content.h"

namespace ContentCheck {

/// All problems in the configuration documents of a folder. The checks that play the game run only when the documents
/// can be read and are consistent.
Problems CheckAll(const std::filesystem::path& folder);

}  // namespace ContentCheck
