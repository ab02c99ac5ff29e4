#pragma once
#include "engine/base/List.h"
#include "engine/base/Record.h"
#include "engine/base/Text.h"
#include "shared/data/Enumerations.h"

namespace Network::Shared::Configs::Fractions {

/// What a party gains from a fraction.
struct FractionBuff {
  virtual ~FractionBuff() = default;

  static const Engine::KindsOf<FractionBuff>& AllKinds();
};

/// Changes a stat of the party.
struct FractionStatBuff : FractionBuff {
  Stats::StatId StatId{};
  Stats::ModificationType Type{};
  float Amount = 0;
  RECORD(StatId, Type, Amount)
};

/// Changes a value of its skills.
struct FractionSkillStatBuff : FractionBuff {
  Skills::SkillStatId SkillStatId{};
  Stats::ModificationType Type{};
  float Amount = 0;
  RECORD(SkillStatId, Type, Amount)
};

/// Reserved for weapons.
struct FractionWeaponBuff : FractionBuff {
  RECORD()
};

/// The buffs for having Count members of a fraction.
struct FractionBuffLevel {
  int32_t Count = 0;
  List<std::shared_ptr<FractionBuff>> Buffs;  // all buffs of a fraction are of one kind
  RECORD(Count, Buffs)
};

/// A faction: units that are stronger together.
struct FractionConfig {
  Text FractionId;
  Text NameLocalizationKey;
  Text IconPath;
  Text ColorCode;  // "#rrggbb" or the name of a colour
  List<FractionBuffLevel> BuffsLevels;
  RECORD(FractionId, NameLocalizationKey, IconPath, ColorCode, BuffsLevels)
};

/// All fractions.
struct FractionsConfig {
  List<FractionConfig> Data;
  RECORD(Data)
};

}  // namespace Network::Shared::Configs::Fractions
