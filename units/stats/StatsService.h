#pragma once
#include "shared/data/Components.h"
#include "units/stats/StatFormatter.h"
#include "units/stats/StatsContainer.h"

namespace Features::Units {

using Network::Shared::Configs::Skills::SkillStatId;

/// Names every stat that the player sees and formats its value: "12.5%", "x2", "3-8".
class StatsService {
public:
  using StatsConfig = Network::Shared::Configs::Stats::StatsConfig;
  using StatBuffComponent = Network::Shared::Configs::Items::Components::StatBuffComponent;
  using LiveText = std::shared_ptr<const IReadOnlyReactiveValue<std::string>>;

  StatsService(const StatsConfig& statsConfig, const LocalizationService& localizationService);

  /// Whether points are spent on this stat.
  bool IsBaseStat(StatId id) const;

  Text GetStatName(StatId id) const { return _statFormatter.GetStatName(id); }
  Text GetStatName(SkillStatId id) const { return _skillStatFormatter.GetStatName(id); }

  std::string GetBuffStatFormattedValue(StatId id, float value, ModificationType type) const {
    return _statFormatter.GetStatBuffFormattedValue(id, value, type);
  }
  std::string GetBuffStatFormattedValue(SkillStatId id, float value, ModificationType type) const {
    return _skillStatFormatter.GetStatBuffFormattedValue(id, value, type);
  }
  std::string GetStatFormattedValue(SkillStatId id, float value) const {
    return _skillStatFormatter.GetStatFormattedValue(id, value);
  }

  /// What an item with these buffs gives to a stat; empty when it gives nothing.
  std::string GetStatFormattedValue(StatId id, std::span<const StatBuffComponent* const> itemBuffs) const;

  /// The text of a unit's stat, which updates with the stat. Callers that ask for the same stat share one text.
  LiveText GetStatFormattedValue(StatId id, const UnitStats& stats);

private:
  struct FollowedText {
    std::shared_ptr<ReactiveValue<std::string>> Text;
    Subscriptions Stats;  // empty once the unit is gone
  };

  /// The two stats that make up a damage range, or empty for an ordinary stat.
  static std::optional<std::pair<StatId, StatId>> RangeOf(StatId id);
  static std::string WriteRange(float least, float most);

  const StatsConfig& _statsConfig;
  StatFormatter<StatId> _statFormatter;
  StatFormatter<SkillStatId> _skillStatFormatter;
  std::map<std::pair<StatId, const UnitStats*>, FollowedText> _followedTexts;
};

}  // namespace Features::Units
