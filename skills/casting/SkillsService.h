#pragma once
#include "core/resources/ResourcesService.h"
#include "engine/tasks/Completion.h"
#include "skills/casting/SkillControllerFactory.h"
#include "units/registry/UnitsService.h"

namespace Features::Player::Skills {

/// A skill that a unit has used.
struct UsedSkill {
  Units::UnitId UnitId;
  Text SkillId;
};

/// Holds the skills of the scene's units: hero, mercenaries and enemies. A skill can be cast when its cooldown is over
/// and the unit has the mana.
///
/// The caller that adds a skill must also remove it: spawning and despawning a unit don't affect its skills.
class SkillsService {
public:
  SkillsService(const SkillsConfig& skillsConfig, Units::UnitsService& unitsService,
                const SkillControllerFactory& skillControllerFactory, const ResourcesService& resourcesService);
  ~SkillsService();
  void Dispose();

  /// Raised when a use has run to its end, and each time that a running one is prolonged.
  Event<UsedSkill> SkillUsed;

  /// Throws when the skill or the unit is unknown, or the unit already has the skill. A skill whose controller is
  /// unknown is logged and never available.
  void AddSkill(const UnitId& unitId, const Text& skillId, int32_t level);
  void SetSkillLevel(const UnitId& unitId, const Text& skillId, int32_t level);
  /// Throws for an empty id or an unknown skill, and ignores a skill that the unit lacks. A running use goes on to its
  /// end.
  void RemoveSkill(const UnitId& unitId, const Text& skillId);
  void ClearSkills(const UnitId& unitId);

  /// Casts a skill if it is available, and completes when the caster is free again. The cast continues even if the
  /// awaiting task is cancelled. A cast that throws is logged, and ends the awaiting task. The task throws when the
  /// unit lacks the skill.
  Task<> UseSkill(UnitId unitId, Text skillId);
  /// Prolongs the skill that the unit is using, and charges its mana cost again.
  void ExtendSkillUsage(const UnitId& unitId, const Text& skillId);
  bool SkillCanBeExtended(const UnitId& unitId, const Text& skillId) const;

  bool HasActiveSkill(const UnitId& unitId, const Text& skillId) const;

  // These three throw when the unit has no such active skill.

  /// The share of the cooldown that is left: 1 right after a use, 0 when it is over.
  float GetNormalizedCooldown(const UnitId& unitId, const Text& skillId) const;
  bool GetIsEnoughMana(const UnitId& unitId, const Text& skillId) const;
  bool GetIsAvailable(const UnitId& unitId, const Text& skillId) const;

  /// Null when there is no such skill.
  const SkillConfig* GetSkillConfig(const Text& skillId) const;
  /// Throws when the unit lacks the skill.
  const SkillStats& GetSkillStats(const UnitId& unitId, const Text& skillId) const;
  /// The stats of all the unit's skills, active ones first.
  std::vector<std::shared_ptr<SkillStats>> GetSkillsStats(const UnitId& unitId) const;
  /// In the order in which they were added.
  std::vector<Text> GetActiveUnitSkills(const UnitId& unitId) const;
  /// Null when the icon is missing, which is logged once.
  const Sprite* GetSkillIcon(const Text& skillId);

private:
  struct Skill;
  using SkillPointer = std::shared_ptr<Skill>;

  const SkillConfig& GetConfig(const Text& skillId) const;
  const std::vector<SkillPointer>& SkillsOf(const UnitId& unitId) const;
  SkillPointer FindSkill(const UnitId& unitId, const Text& skillId) const;
  SkillPointer GetSkill(const UnitId& unitId, const Text& skillId) const;
  SkillPointer GetActiveSkill(const UnitId& unitId, const Text& skillId) const;
  void MakeController(Skill& skill) const;
  static void SetLevel(Skill& skill, int32_t level);
  /// The controller of the running skill, if it could be prolonged now.
  IExtendableSkillController* FindExtendable(const UnitId& unitId, const Text& skillId) const;
  void Pay(Skill& skill);
  SkillUse MakeUse(const SkillPointer& skill);
  Task<> Perform(SkillPointer skill, std::unique_ptr<Completion> ended);
  void Drop(SkillPointer skill);
  static Task<> KeepForThisFrame(SkillPointer skill);

  const SkillsConfig& _skillsConfig;
  Units::UnitsService& _unitsService;
  const SkillControllerFactory& _skillControllerFactory;
  std::map<std::string, const Sprite*> _icons;
  std::unordered_map<UnitId, std::vector<SkillPointer>> _skills;  // in the order in which they were added
  std::unordered_map<UnitId, SkillPointer> _currentUsedSkill;
  Tasks _tasks;
};

}  // namespace Features::Player::Skills
