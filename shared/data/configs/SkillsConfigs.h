#pragma once
#include "engine/base/List.h"
#include "engine/base/Record.h"
#include "engine/base/Text.h"
#include "shared/data/Enumerations.h"
#include "shared/data/Math.h"

namespace Network::Shared::Configs::Skills {

/// When a computer-controlled unit may use a skill.
struct UseCondition {
  virtual ~UseCondition() = default;

  static const Engine::KindsOf<UseCondition>& AllKinds();
};

/// Enough enemies are near.
struct EnemiesAround : UseCondition {
  float Range = 0;
  bool OverrideRangeWithSkillStat = false;
  SkillStatId RangeSkillStatId{};  // gives the range when OverrideRangeWithSkillStat is set
  int32_t Count = 0;
  RECORD(Range, OverrideRangeWithSkillStat, RangeSkillStatId, Count)
};

/// An ally nearby is hurt.
struct TeammateHealthLowerThen : UseCondition {
  float Range = 0;
  bool OverrideRangeWithSkillStat = false;
  SkillStatId RangeSkillStatId{};  // gives the range when OverrideRangeWithSkillStat is set
  float HealthThreshold = 0;       // as a fraction of the full health
  RECORD(Range, OverrideRangeWithSkillStat, RangeSkillStatId, HealthThreshold)
};

/// Enough allies lie dead nearby.
struct DeadTeammatesAround : UseCondition {
  float Range = 0;
  bool OverrideRangeWithSkillStat = false;
  SkillStatId RangeSkillStatId{};  // gives the range when OverrideRangeWithSkillStat is set
  bool OverrideTeammatesCountWithSkillStat = false;
  SkillStatId TeammatesCountSkillStatId{};  // gives the count when OverrideTeammatesCountWithSkillStat is set
  int32_t TeammatesCount = 0;
  RECORD(Range, OverrideRangeWithSkillStat, RangeSkillStatId, OverrideTeammatesCountWithSkillStat,
         TeammatesCountSkillStatId, TeammatesCount)
};

/// One base value of a skill.
struct SkillStatValue {
  SkillStatId Type{};
  float Value = 0;
  RECORD(Type, Value)
};

/// What a level adds to one value of a skill.
struct SkillStatBuff {
  SkillStatId Type{};
  float Value = 0;
  RECORD(Type, Value)
};

/// The requirement and the buffs of one skill level.
struct SkillLevelData {
  int32_t Level = 0;
  Stats::StatId RequiredStat{};
  int32_t MinRequiredStat = 0;  // 0 for no requirement
  List<SkillStatBuff> Buffs;
  RECORD(Level, RequiredStat, MinRequiredStat, Buffs)
};

/// One skill of the hero, of a mercenary or of an enemy.
struct SkillConfig {
  Text SkillId;
  Text Name;          // localization key
  Text Description;   // localization key; {n} in its text is the n-th value of the current level
  Text ControllerId;  // selects the class that implements it
  Text IconPath;
  Text CastSoundPath;
  Text ImpactSoundPath;
  std::shared_ptr<Skills::UseCondition> UseCondition;  // without one only the player casts it
  float Cooldown = 0;                                  // seconds
  Text PreviousSkill;                                  // the skill to learn first; empty at the roots of the tree
  int32_t ManaCost = 0;
  Math::Vector2Network TreePosition;  // its cell in the teacher's window
  Text Category;                      // groups the skills in the window; quests count kills by it
  SkillType Type{};
  Text CastEffectPath;
  Text TargetEffectPath;
  List<SkillStatValue> Stats;
  List<SkillLevelData> Levels;  // the largest Level is the highest one
  bool AvailableInBeta = true;  // false disables the skill
  Units::Attack::DamageType DamageType{};
  RECORD(SkillId, Name, Description, ControllerId, IconPath, CastSoundPath, ImpactSoundPath, UseCondition, Cooldown,
         PreviousSkill, ManaCost, TreePosition, Category, Type, CastEffectPath, TargetEffectPath, Stats, Levels,
         AvailableInBeta, DamageType)
};

/// A skill that a new hero knows.
struct StartSkillConfig {
  Text SkillId;
  int32_t SlotNumber = 0;  // counted from 1
  RECORD(SkillId, SlotNumber)
};

/// One stat in the teacher's window.
struct StatDisplayConfig {
  Stats::StatId StatId{};
  Text DescriptionLocalizationKey;
  List<Stats::StatId> DependentStats;  // shown as what it changes
  RECORD(StatId, DescriptionLocalizationKey, DependentStats)
};

/// The tree of skills, and the teachers who show it.
struct SkillsConfig {
  List<Text> TeachersUnitsIds;  // talking to one of them opens the window
  Text StatPointsLocalizationKey;
  Text SkillPointsLocalizationKey;
  Text TeacherWindowTitleLocalizationKey;
  Text PassiveSkillsLocalizationKey;
  Text ActiveSkillsLocalizationKey;
  Text GeneralTipLocalizationKey;
  Text LevelLocalizationKey;
  Text CooldownLocalizationKey;
  Text ManaCostLocalizationKey;
  Text NoSkillPointsLocalizationKey;
  Text MaxLevelReachedLocalizationKey;
  Text NotLearnedLocalizationKey;
  Text UpgradeSkillLocalizationKey;
  Text LearnPreviousLocalizationKey;
  Text SkillUpgradedLocalizationKey;
  Text SkillSlotUpdatedLocalizationKey;
  Text StatUpgradedLocalizationKey;
  Text RequiredStatLocalizationKey;
  Text SkillStatFormat;  // a literal text, not a key
  Text LevelAvailableLocalizationKey;
  List<Text> CategoryLocalizations;  // names of the categories, in their order
  List<StatDisplayConfig> DisplayedStats;
  List<SkillConfig> Data;
  int32_t StartFreePoints = 0;  // skill points of a new hero
  List<StartSkillConfig> StartSkills;
  RECORD(TeachersUnitsIds, StatPointsLocalizationKey, SkillPointsLocalizationKey, TeacherWindowTitleLocalizationKey,
         PassiveSkillsLocalizationKey, ActiveSkillsLocalizationKey, GeneralTipLocalizationKey, LevelLocalizationKey,
         CooldownLocalizationKey, ManaCostLocalizationKey, NoSkillPointsLocalizationKey, MaxLevelReachedLocalizationKey,
         NotLearnedLocalizationKey, UpgradeSkillLocalizationKey, LearnPreviousLocalizationKey,
         SkillUpgradedLocalizationKey, SkillSlotUpdatedLocalizationKey, StatUpgradedLocalizationKey,
         RequiredStatLocalizationKey, SkillStatFormat, LevelAvailableLocalizationKey, CategoryLocalizations,
         DisplayedStats, Data, StartFreePoints, StartSkills)
};

}  // namespace Network::Shared::Configs::Skills
