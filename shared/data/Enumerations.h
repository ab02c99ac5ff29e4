#pragma once
// Enumerations whose numeric values are stored in documents, profiles and messages. Never reorder them.

namespace Network::Shared::Configs {

namespace Stats {

enum class StatId {
  Strength,
  Dexterity,
  Intelligence,
  Constitution,
  HealthMax,
  ManaMax,
  HealthRegeneration,
  ManaRegeneration,
  DamageMin,
  DamageMax,
  DamageRangeMin,
  DamageRangeMax,
  DamageReduction,
  Evasion,
  BlockChance,
  MoveSpeed,
  RotationSpeed,
  TargetRotationSpeed,
  AttackRange,
  AttackSpeed,
  AttackAOESector,
  AttackAOERange,
  AttackAOEMultiplier,
  LifeSteal,
  DamageReflection,
  CriticalHitChance,
  CriticalHitMultiplier,
  StunChance,
  PoisonChance,
  BleedChance,
  StunDuration,
  PoisonDuration,
  CustomFormattedDamage,       // shown as the range from DamageMin to DamageMax, holds no value
  CustomFormattedRangeDamage,  // the same for DamageRangeMin and DamageRangeMax
};

enum class RuntimeStatId { Health, Mana };

/// How a modification applies: as a fraction of the value (0.1 is ten per cent) or as an amount.
enum class ModificationType { Percentage, Absolute };

}  // namespace Stats

namespace Units::Attack {
enum class DamageType { Physical, Elemental };
}

namespace Rarity {
enum class Rarity { Common, Uncommon, Rare, Epic, Legendary, Artifact, Divinity };
}

namespace Items {

/// The kind of an equipment piece and of the slot that takes it. None is no slot at all.
enum class EquipmentType {
  Helmet,
  Head,
  Armor,
  Weapon,
  Shield,
  Boots,
  Ring,
  Necklace,
  Gloves,
  Belt,
  Beard,
  None,
  Tail,
};

/// A point of a unit's model to which items, projectiles and effects attach.
enum class AttachPoint { Chest, Head, HandRight, HandLeft };

}  // namespace Items

namespace Teams {
enum class TeamId { King, Undead, Neutral, Bandits };
enum class RelationType { Enemy, Ally, Neutral };
}  // namespace Teams

namespace Skills {

enum class SkillType { Active, Passive };

enum class SkillStatId {
  Duration,
  Damage,
  Lifesteal,
  HpMinMaxRatioMultiplier,
  Radius,
  DamageUpAfterSkill,
  Armor,
  IncreaseMeleeDamage,
  MercenaryMeleeDamageUp,
  DamageMultiplier,
  MagicShield,
  Heal,
  Targets,
  Charges,
  SpeedMultiplier,
  Width,
  Rate,
  HealthMultiplier,
  SummonCount,
  Speed,
  Range,
  HealthRegeneration,
  BlockChance,
  DamageUp,
  LifestealUp,
  ManaRegenerationUp,
  ManaRestoreChance,
  CriticalHitChanceUp,
  ProjectilesCount,
  Angle,
  StunDuration,
  MoveSpeedUp,
};

}  // namespace Skills

namespace Context {
/// The scenes that the game switches between. Uterus is the boss level.
enum class ContextType { Hub, Dungeon, Arena, Uterus, EmptyScene };
}  // namespace Context

namespace Quests {

enum class ComparisonType { Equals, NotEquals, More, Less, MoreOrEquals, LessOrEquals };
enum class GroupOperator { And, Or };
/// What a condition's value names, which decides how it is shown.
enum class LocalizationSource { None, UnitType, UnitId, ItemType, InteractableType };

}  // namespace Quests

}  // namespace Network::Shared::Configs
