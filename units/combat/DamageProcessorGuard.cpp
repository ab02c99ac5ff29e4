/*
 * Ties a processor's registration to the guard's lifetime: the constructor adds it and stores the
 * matching removal for the destructor.
 */
#include "units/combat/DamageProcessorGuard.h"

namespace Features::Player::Skills::DamageProcessors {

// The unit's id is copied into the removal, but the service and the processor are held by
// reference and must outlive the guard.
DamageProcessorGuard::DamageProcessorGuard(DamageProcessService& service, const UnitId& unitId, DamageSide side,
                                           IDamagePreprocessor& preprocessor)
    : _remove([&service, unitId, side, &preprocessor] { service.RemovePreprocessor(unitId, side, preprocessor); }) {
  service.AddPreprocessor(unitId, side, preprocessor);
}

DamageProcessorGuard::DamageProcessorGuard(DamageProcessService& service, const UnitId& unitId, DamageSide side,
                                           IDamagePostprocessor& postprocessor)
    : _remove([&service, unitId, side, &postprocessor] { service.RemovePostprocessor(unitId, side, postprocessor); }) {
  service.AddPostprocessor(unitId, side, postprocessor);
}

}  // namespace Features::Player::Skills::DamageProcessors
