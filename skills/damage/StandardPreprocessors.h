#pragma once
#include "units/combat/DamageProcessService.h"
#include "units/registry/UnitsService.h"

namespace Features::Player::Skills::DamageProcessors {

// What a unit's own stats do to the damage that it takes.

/// A chance to block, which halves the damage.
class BlockPreprocessor : public IDamagePreprocessor {
public:
  explicit BlockPreprocessor(const Units::UnitsService& unitsService) : _unitsService(unitsService) {}
  float Preprocess(float damage, const Wound& wound) override;

  /// Raised with the target, for the UI.
  Event<UnitId> Blocked;

private:
  const Units::UnitsService& _unitsService;
};

/// A chance to dodge, which cancels the damage.
class EvasionPreprocessor : public IDamagePreprocessor {
public:
  explicit EvasionPreprocessor(const Units::UnitsService& unitsService) : _unitsService(unitsService) {}
  float Preprocess(float damage, const Wound& wound) override;

  /// Raised with the target, for the UI.
  Event<UnitId> Evaded;

private:
  const Units::UnitsService& _unitsService;
};

/// Armour, with diminishing returns for each further point.
class DamageReductionPreprocessor : public IDamagePreprocessor {
public:
  explicit DamageReductionPreprocessor(const Units::UnitsService& unitsService) : _unitsService(unitsService) {}
  float Preprocess(float damage, const Wound& wound) override;

private:
  const Units::UnitsService& _unitsService;
};

}  // namespace Features::Player::Skills::DamageProcessors
