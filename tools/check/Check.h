#pragma once
#include "Content.h"

namespace ContentCheck {

/// Everything that is wrong with the documents of a folder. What the documents need to be played is looked at only when
/// they can be read and hang together.
Problems CheckAll(const std::filesystem::path& folder);

}  // namespace ContentCheck
