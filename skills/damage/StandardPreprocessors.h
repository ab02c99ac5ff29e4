#pragma once
#include "units/combat/DamageProcessService.h"
#include "units/registry/UnitsService.h"

namespace Features::Player::Skills::DamageProcessors {

// What a unit's own stats do to the damage that it takes.

/// Sometimes the unit blocks, and half of the damage is left.
class BlockPreprocessor : public IDamagePreprocessor {
public:
  explicit BlockPreprocessor(const Units::UnitsService& unitsService) : _unitsService(unitsService) {}
  float Preprocess(float damage, const Wound& wound) override;

  /// For whoever shows it.
  Event<UnitId> Blocked;

private:
  const Units::UnitsService& _unitsService;
};

/// Sometimes the unit dodges, and nothing is left.
class EvasionPreprocessor : public IDamagePreprocessor {
public:
  explicit EvasionPreprocessor(const Units::UnitsService& unitsService) : _unitsService(unitsService) {}
  float Preprocess(float damage, const Wound& wound) override;

  /// For whoever shows it.
  Event<UnitId> Evaded;

private:
  const Units::UnitsService& _unitsService;
};

/// Armour: each point of it takes a little less away than the one before.
class DamageReductionPreprocessor : public IDamagePreprocessor {
public:
  explicit DamageReductionPreprocessor(const Units::UnitsService& unitsService) : _unitsService(unitsService) {}
  float Preprocess(float damage, const Wound& wound) override;

private:
  const Units::UnitsService& _unitsService;
};

}  // namespace Features::Player::Skills::DamageProcessors
