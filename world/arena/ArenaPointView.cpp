#include "world/arena/ArenaPointView.h"

#include "engine/scene/PartField.h"

namespace Features::Arena {

DESCRIBE(ArenaPointView)

}  // namespace Features::Arena
