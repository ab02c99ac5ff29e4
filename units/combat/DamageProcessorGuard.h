#pragma once
#include "units/combat/DamageProcessService.h"

namespace Features::Player::Skills::DamageProcessors {

/// A scope guard that keeps a processor in a unit's damage pipeline. Declare it after the processor, so that it is
/// destroyed first.
class DamageProcessorGuard {
public:
  DamageProcessorGuard(DamageProcessService& service, const UnitId& unitId, DamageSide side,
                       IDamagePreprocessor& preprocessor);
  DamageProcessorGuard(DamageProcessService& service, const UnitId& unitId, DamageSide side,
                       IDamagePostprocessor& postprocessor);
  ~DamageProcessorGuard() { _remove(); }
  DamageProcessorGuard(const DamageProcessorGuard&) = delete;
  DamageProcessorGuard& operator=(const DamageProcessorGuard&) = delete;

private:
  std::function<void()> _remove;
};

}  // namespace Features::Player::Skills::DamageProcessors
