#pragma once
#include "shared/data/configs/MercenariesConfigs.h"
#include "units/stats/StatsContainer.h"

namespace Features::Mercenaries {

using Network::Shared::Configs::Mercenaries::MercenariesConfig;
using Network::Shared::Configs::Mercenaries::MercenaryConfig;
using Units::StatId;

/// A set of modificators on a mercenary's stats, his unit's or those shown in his panel, that are removed together.
class MercenaryModificators {
public:
  explicit MercenaryModificators(Units::UnitStats& stats) : _stats(stats) {}

  /// Adds the stat upgrades for this level.
  void AddLevel(const MercenaryConfig& config, int32_t level);
  /// Adds the buffs of his team slot.
  void AddPlace(const MercenariesConfig& config, int32_t slotIndex);
  /// Any other modificator. It is ignored if he lacks the stat.
  void Add(StatId stat, std::shared_ptr<const Units::StatModificator> modificator);
  void Add(StatId stat, Units::ModificationType type, float amount);
  void Clear();

private:
  Units::UnitStats& _stats;
  Units::StatModificators _added;
};

}  // namespace Features::Mercenaries
