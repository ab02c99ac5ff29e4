#pragma once
#include "engine/base/List.h"
#include "engine/base/Record.h"
#include "engine/base/Text.h"
#include "shared/data/Attacks.h"
#include "shared/data/configs/AurasConfigs.h"
#include "shared/data/Enumerations.h"
#include "shared/data/Math.h"

namespace Network::Shared::Configs::Units {

/// The skinned model that a unit shows in an equipment slot while nothing is worn there.
struct DefaultAttachment {
  Items::EquipmentType Type{};
  Text Model;
  RECORD(Type, Model)
};

/// An extra model that a unit always carries.
struct AdditionalAttachment {
  Items::EquipmentType Type{};
  Text Model;
  Items::AttachPoint PointName{};
  Math::Vector3Network Offset;    // from the attach point
  Math::Vector3Network Rotation;  // Euler angles in degrees
  RECORD(Type, Model, PointName, Offset, Rotation)
};

/// One kind of unit: the hero, an enemy, a mercenary or a townsman.
struct UnitData {
  Text UnitType;  // unique; spawn lists, mercenaries, quests and drops name it
  Teams::TeamId TeamId{};
  List<Text> Fractions;  // ids of the fractions it belongs to
  Text NameLocalizationKey;
  Text Model;  // resource path of its object template
  List<DefaultAttachment> DefaultAttachments;
  List<AdditionalAttachment> AdditionalAttachments;
  float Height = 0;
  List<Stats::StatId> MainStats;                          // shown first in lists of stats, in this order
  std::map<Stats::StatId, float> Stats;                   // base values
  List<std::shared_ptr<Attack::AttackInfoData>> Attacks;  // the basic attacks
  List<std::shared_ptr<Auras::AuraData>> Auras;
  List<Text> DeathTriggers;    // animator triggers, one is picked when the unit dies
  List<Text> DeathAnimations;  // animator states, one is picked when it must lie dead at once
  int32_t Power = 1;           // its cost in the power budget of a dungeon or an arena
  Text Icon;                   // its file name is the key in the atlas of unit icons
  Text DefaultAnimatorPath;    // replaces the model's own animator unless empty
  bool Female = false;         // decides which equipment fits
  RECORD(UnitType, TeamId, Fractions, NameLocalizationKey, Model, DefaultAttachments, AdditionalAttachments, Height,
         MainStats, Stats, Attacks, Auras, DeathTriggers, DeathAnimations, Power, Icon, DefaultAnimatorPath, Female)
};

/// The catalogue of units.
struct UnitsConfig {
  List<UnitData> Data;
  RECORD(Data)
};

}  // namespace Network::Shared::Configs::Units

namespace Network::Shared::Configs::Teams {

/// The relation of one team to another.
struct Relation {
  TeamId Id{};
  Teams::RelationType RelationType{};
  RECORD(Id, RelationType)
};

/// A team and its relations. Without an entry a team is an ally of itself and neutral to all others.
struct TeamData {
  TeamId Id{};
  List<Relation> OverridingRelations;
  RECORD(Id, OverridingRelations)
};

/// All teams; every id from 0 to their number has an entry.
struct TeamsConfig {
  List<TeamData> Data;
  RECORD(Data)
};

}  // namespace Network::Shared::Configs::Teams

namespace Network::Shared::Configs::Attack {

/// The floating texts for an attack that deals no damage.
struct AttackConfig {
  Text EvasionLocalizationKey;
  Text BlockLocalizationKey;
  Text MissLocalizationKey;
  RECORD(EvasionLocalizationKey, BlockLocalizationKey, MissLocalizationKey)
};

}  // namespace Network::Shared::Configs::Attack
