/*
 * Sends each cheat to the backend as a shared operation and keeps no state of its own.
 */
#include "debug/cheats/DebugExperience.h"

#include "core/container/Service.h"
#include "shared/data/Operations.h"

namespace Features::Debug {

using namespace Backend::Shared::Operations;

// The count is passed on unchecked, so zero and negative numbers reach the operation too.
void DebugExperience::AddExperience(int32_t count) {
  _backendService.ProcessSharedOperation(DebugExperienceOperation{count});
}

void DebugExperience::AddSeasonPoints() { _backendService.ProcessSharedOperation(AddSeasonPointsTestOperation()); }

}  // namespace Features::Debug

template struct Core::Service<Features::Debug::DebugExperience>;
