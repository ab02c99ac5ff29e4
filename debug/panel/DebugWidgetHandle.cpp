#include "debug/panel/DebugWidgetHandle.h"

#include "engine/base/Describe.h"

namespace Features::Debug {
DESCRIBE(DebugWidgetHandle)
}
