/*
 * Adds and removes the hero's modifiers. A filled _added means "on", so switching on twice adds
 * nothing more.
 */
#include "debug/cheats/HeroBoost.h"

namespace Features::Debug {

bool HeroBoost::Set(bool isOn) {
  auto hero = _heroUnitSelectionService.Hero();
  if (!hero || isOn == !_added.empty()) return false;
  for (const auto& added : std::exchange(_added, {})) hero->Stats.RemoveModificator(added);
  if (!isOn) return true;
  for (auto [stat, amount] : _amounts)
    _added.push_back(hero->Stats.AddModificator(stat, Units::ModificationType::Absolute, amount));
  return true;
}

}  // namespace Features::Debug
