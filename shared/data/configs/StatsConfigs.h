#pragma once
#include "engine/base/List.h"
#include "engine/base/Record.h"
#include "engine/base/Text.h"
#include "shared/data/Enumerations.h"

namespace Network::Shared::Configs::Stats {

/// How the value of a stat is formatted for the player.
struct DefaultStatParameters {
  bool Round = false;  // to RoundDigits places, halves to even
  int32_t RoundDigits = 0;
  bool Percentage = false;  // the value is a fraction: shown times 100, with "%" after it
  bool Multiplier = false;  // shown with "x" before it
  RECORD(Round, RoundDigits, Percentage, Multiplier)
};

/// The format of one stat, a StatId or a SkillStatId.
template <class T>
struct StatFormatParameters : DefaultStatParameters {
  T StatId{};
  RECORD(Round, RoundDigits, Percentage, Multiplier, StatId)
};

/// The name of one stat, a StatId or a SkillStatId.
template <class T>
struct StatLocalization {
  T StatId{};
  Text LocalizationKey;
  RECORD(StatId, LocalizationKey)
};

/// A stat that grows by ModificationAmount per point of another one.
struct DependentStatModificationParameters {
  Stats::StatId StatId{};
  Stats::ModificationType ModificationType{};  // only Absolute is supported
  float ModificationAmount = 0;
  RECORD(StatId, ModificationType, ModificationAmount)
};

/// The stats that depend on one stat.
struct StatDependency {
  Stats::StatId StatId{};
  List<DependentStatModificationParameters> DependentStats;
  RECORD(StatId, DependentStats)
};

/// Names, formats and dependencies of all stats.
struct StatsConfig {
  List<StatLocalization<StatId>> Localization;
  List<StatLocalization<Skills::SkillStatId>> SkillsLocalization;
  DefaultStatParameters DefaultFormatParameters;  // for a stat without an entry of its own
  List<StatFormatParameters<StatId>> FormatParameters;
  List<StatFormatParameters<Skills::SkillStatId>> SkillsFormatParameters;
  List<StatId> BaseStats;     // the stats that points are spent on
  List<StatDependency> Data;  // dependencies between stats
  RECORD(Localization, SkillsLocalization, DefaultFormatParameters, FormatParameters, SkillsFormatParameters, BaseStats,
         Data)
};

/// A value that goes up and down in play, held between 0 and its reference stat.
struct RuntimeStatsConfig {
  Stats::RuntimeStatId RuntimeStatId{};
  StatId ReferenceStatId{};
  RECORD(RuntimeStatId, ReferenceStatId)
};

/// Health, mana and the stats that bound them.
struct RuntimeStatsConfigs {
  List<RuntimeStatsConfig> Data;
  RECORD(Data)
};

}  // namespace Network::Shared::Configs::Stats
