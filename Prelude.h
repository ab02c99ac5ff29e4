#pragma once
// The precompiled header, which the build includes before each source file of the project: standard headers, glm, fmt
// and the engine's base, which cost seconds when each file parses them.

#include <fmt/format.h>

#define GLM_FORCE_SILENT_WARNINGS
#include <algorithm>
#include <array>
#include <cmath>
#include <coroutine>
#include <cstdint>
#include <deque>
#include <filesystem>
#include <functional>
#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <typeindex>
#include <unordered_map>
#include <unordered_set>
#include <utility>
#include <variant>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Log.h"
#include "engine/base/Math.h"
#include "engine/base/Record.h"
#include "engine/base/Text.h"

// The game's namespaces use the engine's names without a prefix.
namespace Engine {}
namespace Core {
using namespace Engine;
}
namespace Features {
using namespace Engine;
using namespace Core;
}  // namespace Features
namespace Backend {
using namespace Engine;
using namespace Core;
}  // namespace Backend
namespace Network {
using namespace Engine;
using namespace Core;
}  // namespace Network
namespace Rendering {
using namespace Engine;
using namespace Core;
}  // namespace Rendering
