/*
 * Adds nothing: the list keeps whatever entries it had before the call.
 */
#include "wiring/contexts/DebugTools.h"

namespace Wiring {

void AddDebugTools(FeatureList&) {}

}  // namespace Wiring
