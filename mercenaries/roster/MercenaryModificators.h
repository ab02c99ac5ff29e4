#pragma once
#include "shared/data/configs/MercenariesConfigs.h"
#include "units/stats/StatsContainer.h"

namespace Features::Mercenaries {

using Network::Shared::Configs::Mercenaries::MercenariesConfig;
using Network::Shared::Configs::Mercenaries::MercenaryConfig;
using Units::StatId;

/// Changes to the stats of a mercenary, on the field or in his panel, that come and go together.
class MercenaryModificators {
public:
  explicit MercenaryModificators(Units::UnitStats& stats) : _stats(stats) {}

  /// What he has learned by this level.
  void AddLevel(const MercenaryConfig& config, int32_t level);
  /// What his place in the team gives him.
  void AddPlace(const MercenariesConfig& config, int32_t slotIndex);
  /// Any other change. A stat that he lacks stays away.
  void Add(StatId stat, std::shared_ptr<const Units::StatModificator> modificator);
  void Add(StatId stat, Units::ModificationType type, float amount);
  void Clear();

private:
  Units::UnitStats& _stats;
  Units::StatModificators _added;
};

}  // namespace Features::Mercenaries
