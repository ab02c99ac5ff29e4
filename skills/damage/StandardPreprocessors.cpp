/*
 * Applies the target's block, evasion and armour stats to a hit. Each processor reads its stat
 * anew for every hit, so changes count at once.
 */
#include "skills/damage/StandardPreprocessors.h"

#include "engine/base/Random.h"

namespace Features::Player::Skills::DamageProcessors {

using Units::StatId;

namespace {

// A missing unit counts as having 0 in the stat, so it neither blocks nor dodges.
float StatOf(const Units::UnitsService& unitsService, const UnitId& unitId, StatId stat) {
  auto unit = unitsService.TryGetUnit(unitId);
  return unit ? unit->Stats[stat].Value() : 0;
}

// The strict comparison means that a chance of 0 never succeeds.
bool Happens(float chance) { return Random::Range(0.0f, 1.0f) < chance; }

}  // namespace

float BlockPreprocessor::Preprocess(float damage, const Wound& wound) {
  constexpr float LeftShare = 0.5f;
  if (!Happens(StatOf(_unitsService, wound.Target, StatId::BlockChance))) return damage;
  Blocked.Raise(wound.Target);
  return damage * LeftShare;
}

float EvasionPreprocessor::Preprocess(float damage, const Wound& wound) {
  if (!Happens(StatOf(_unitsService, wound.Target, StatId::Evasion))) return damage;
  Evaded.Raise(wound.Target);
  return 0;
}

float DamageReductionPreprocessor::Preprocess(float damage, const Wound& wound) {
  constexpr float DamageReductionFactor = 0.000125f;  // 8000 points halve the damage
  // 24000 points give 3, and 1 - 3 / 4 leaves a quarter: 100 damage becomes 25.
  float reduction = StatOf(_unitsService, wound.Target, StatId::DamageReduction) * DamageReductionFactor;
  return std::max(0.0f, float(Round(damage * (1 - reduction / (reduction + 1)))));
}

}  // namespace Features::Player::Skills::DamageProcessors
