/*
 * Turns the use condition in a skill's config into a tree task that tells whether the skill is
 * worth casting now. The type of the condition selects a check, and the task keeps a copy of
 * Surroundings to run that check against the current units. A skill with no id, no config or no
 * supported condition gets a task that fails.
 */
#include "ai/tasks/SkillConditions.h"

#include "ai/tree/CompositeTasks.h"

namespace Features::AI {

using namespace Network::Shared::Configs::Skills;
using Teams::RelationType;
using Units::UnitInstance;

namespace {

/// Evaluates use conditions around a unit. Ranges and counts may come from the stats of the unit's skill.
struct Surroundings {
  // Copies of this struct live on inside the tasks, so everything it refers to must outlive them.
  const OwnerData& Owner;
  const SkillData& Skill;
  const Units::UnitsService& UnitsService;
  const Teams::TeamsService& TeamsService;
  const Player::Skills::SkillsService& SkillsService;

  bool AreEnemiesInSkillRange(const EnemiesAround& settings) const {
    float range = Range(settings);
    // A required count of 0 is met even with nobody around.
    return Count(RelationType::Enemy, [&](const UnitInstance& unit) {
             return unit.IsAlive() && Owner.Unit.View.GapTo(unit.View) <= range;
           }) >= settings.Count;
  }

  bool IsTeammateHealthLow(const TeammateHealthLowerThen& settings) const {
    float range = Range(settings);
    // The threshold is a share of health, inclusive: 0.3 accepts an ally at exactly 30%. The
    // owner's own wounds don't matter, because Count skips it. Distance is taken between positions
    // here, while the other two checks use the gap between views.
    return Count(RelationType::Ally, [&](const UnitInstance& unit) {
             return unit.IsAlive() &&
                    unit.RuntimeStats[Units::RuntimeStatId::Health].Share() <= settings.HealthThreshold &&
                    glm::distance(unit.Position(), Owner.Unit.Position()) <= range;
           }) > 0;
  }

  bool AreDeadTeammatesAround(const DeadTeammatesAround& settings) const {
    float range = Range(settings);
    int least = settings.OverrideTeammatesCountWithSkillStat ? Round(Stat(settings.TeammatesCountSkillStatId))
                                                             : settings.TeammatesCount;
    return Count(RelationType::Ally, [&](const UnitInstance& unit) {
             // Fallen allies of other types are ignored, however many lie around.
             bool canBeRaised = unit.Data.UnitType == "Imp" || unit.Data.UnitType == "ImpRange";
             return canBeRaised && !unit.IsAlive() && Owner.Unit.View.GapTo(unit.View) <= range;
           }) >= least;
  }

private:
  // Read anew at each check, so a changed skill stat takes effect without rebuilding the task.
  float Stat(SkillStatId id) const { return SkillsService.GetSkillStats(Owner.Unit.Id, Skill.SkillId)[id].Value(); }
  template <class TCondition>
  float Range(const TCondition& settings) const {
    return settings.OverrideRangeWithSkillStat ? Stat(settings.RangeSkillStatId) : settings.Range;
  }

  /// Counts the other units that have this relation to the owner and satisfy the predicate.
  template <class F>
  int Count(RelationType relation, F isSo) const {
    int count = 0;
    for (const UnitId& unitId : UnitsService.Units()) {
      UnitInstance unit = UnitsService.GetUnitInstance(unitId);
      // The view's address identifies the owner, as the instance itself is a local object made for
      // each unit.
      if (&unit.View != &Owner.Unit.View && isSo(unit) &&
          TeamsService.GetRelationType(Owner.Unit.Data.TeamId, unit.Data.TeamId) == relation)
        count++;
    }
    return count;
  }
};

}  // namespace

TaskPointer MakeSkillCondition(const OwnerData& owner, const SkillData& skill, const Units::UnitsService& unitsService,
                               const TeamsService& teamsService, const SkillsService& skillsService) {
  if (skill.SkillId.IsNoneOrEmpty()) return std::make_shared<FailTask>();
  const SkillConfig* config = skillsService.GetSkillConfig(skill.SkillId);
  if (!config) {
    Log::WarnOnce(fmt::format("the skill {} of a mind", skill.SkillId),
                  "A mind wants to cast the skill {}, which does not exist", skill.SkillId);
    return std::make_shared<FailTask>();
  }
  Surroundings around{owner, skill, unitsService, teamsService, skillsService};
  // The tasks below capture a plain pointer into the config, so the config must stay loaded and
  // unchanged for as long as they exist.
  const UseCondition* condition = config->UseCondition.get();
  if (auto* enemies = dynamic_cast<const EnemiesAround*>(condition))
    return While([around, enemies] { return around.AreEnemiesInSkillRange(*enemies); });
  if (auto* hurt = dynamic_cast<const TeammateHealthLowerThen*>(condition))
    return While([around, hurt] { return around.IsTeammateHealthLow(*hurt); });
  if (auto* dead = dynamic_cast<const DeadTeammatesAround*>(condition))
    return While([around, dead] { return around.AreDeadTeammatesAround(*dead); });
  // A config without a condition ends here too, since a dynamic_cast of null yields null. Such a
  // skill is therefore not cast through this condition.
  return std::make_shared<FailTask>();
}

}  // namespace Features::AI
