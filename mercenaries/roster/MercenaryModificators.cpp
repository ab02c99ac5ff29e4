/*
 * Puts modificators on stats that it does not own and remembers each one, so that Clear takes back
 * exactly those and leaves the ones from other sources alone.
 */
#include "mercenaries/roster/MercenaryModificators.h"

#include "shared/rules/Lookup.h"

namespace Features::Mercenaries {

using Network::Shared::Configs::Mercenaries::SlotBuffs;

void MercenaryModificators::AddLevel(const MercenaryConfig& config, int32_t level) {
  // Level 1 leaves the stat unchanged, as the power is 0. With a multiplier of 1.1, level 3 gives
  // 1.1 squared, or 1.21.
  for (const auto& upgrade : config.StatsUpgrades)
    Add(upgrade.StatId,
        std::make_shared<Units::MultiplierStatModificator>(std::pow(upgrade.Multiplier, float(level - 1))));
}

void MercenaryModificators::AddPlace(const MercenariesConfig& config, int32_t slotIndex) {
  const SlotBuffs* place = Backend::Shared::Services::Find(config.SlotsBuffs, &SlotBuffs::SlotIndex, slotIndex);
  // A slot without configured buffs is allowed and adds nothing.
  if (!place) return;
  for (const auto& buff : place->Buffs) Add(buff.StatId, buff.Type, buff.Amount);
}

void MercenaryModificators::Add(StatId stat, std::shared_ptr<const Units::StatModificator> modificator) {
  if (!_stats.Has(stat)) return;
  _stats.AddModificator(stat, modificator);
  _added.push_back(std::move(modificator));
}

void MercenaryModificators::Add(StatId stat, Units::ModificationType type, float amount) {
  if (_stats.Has(stat)) _added.push_back(_stats.AddModificator(stat, type, amount).StatModificator);
}

void MercenaryModificators::Clear() {
  // The list is emptied before the removal starts, so a second Clear does nothing.
  for (const auto& modificator : std::exchange(_added, {})) _stats.RemoveModificator(modificator);
}

}  // namespace Features::Mercenaries
