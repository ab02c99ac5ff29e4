/*
 * Builds the tree of the ordinary enemy and looks after its skill. Build fills the blackboard from
 * the config and gives the unit a fresh skill; the despawn handler takes the skill away again. In
 * the tree, sight and target are updated first, then a selector picks one branch, from the most
 * urgent down to wandering, and rotation follows. The tasks work together through the blackboard,
 * to which they hold references.
 */
#include "ai/minds/SimpleEnemyUnitBehaviourBuilder.h"

#include "ai/tasks/AttackTasks.h"
#include "ai/tasks/MovementPointTasks.h"
#include "ai/tasks/MovementTasks.h"
#include "ai/tasks/RunAwayTasks.h"
#include "ai/tasks/SearchForEnemyUnitTask.h"
#include "ai/tasks/SightTasks.h"
#include "ai/tasks/SkillConditions.h"
#include "ai/tasks/SkillTasks.h"
#include "ai/tree/CompositeTasks.h"
#include "core/container/Service.h"

namespace Features::AI {

using Network::Shared::Configs::AI::SimpleEnemyUnitAIConfig;
using std::make_shared;

SimpleEnemyUnitBehaviourBuilder::SimpleEnemyUnitBehaviourBuilder(const MindKit& kit, SkillsService& skillsService)
    : UnitBehaviourBuilder("SimpleEnemy", kit), _skillsService(skillsService) {
  kit.UnitsService.OnUnitDespawned.Subscribe(_subscriptions, [this](const UnitId& unitId) {
    // dynamic_cast gives null for a null pointer and for another kind of config, so units without
    // these settings are passed over.
    auto* settings = dynamic_cast<const SimpleEnemyUnitAIConfig*>(_kit.AIService.GetUnitAIConfig(unitId));
    if (settings && _skillsService.GetSkillConfig(settings->SkillId))
      _skillsService.RemoveSkill(unitId, settings->SkillId);
  });
  BuildExistingUnits();
}

void SimpleEnemyUnitBehaviourBuilder::Build(UnitAIRoot& root, const UnitAIConfig& config) {
  const auto& settings = As<SimpleEnemyUnitAIConfig>(config);
  const OwnerData& owner = root.Blackboard.Owner;
  EnemyData& enemy = root.Blackboard.Enemy;
  MovementData& movement = root.Blackboard.Movement;
  BattleData& battle = root.Blackboard.Battle;
  RunAwayData& runAway = root.Blackboard.RunAway;
  SkillData& skill = root.Blackboard.Skill;
  // Assigning a whole new record also returns the fields not named here to their defaults.
  battle = {.DefaultSightRadius = settings.SightRadius, .DefaultBattleSightRadius = settings.BattleSightRadius};
  runAway = {.RunAwayMaxEnemyDistance = settings.RunAwayMaxEnemyDistance,
             .RunAwayDistance = settings.RunAwayDistance,
             .RunAwayCooldown = settings.RunAwayCooldown};
  skill.SkillId = settings.SkillId;

  auto condition = MakeSkillCondition(owner, skill, _kit.UnitsService, _kit.TeamsService, _skillsService);
  if (_skillsService.GetSkillConfig(skill.SkillId)) {  // re-added, so that a revived unit has no cooldown
    _skillsService.RemoveSkill(owner.Unit.Id, skill.SkillId);
    _skillsService.AddSkill(owner.Unit.Id, skill.SkillId, settings.SkillLevel);
  }

  auto walk = make_shared<MoveToPointTask>(owner, movement);
  auto stop = make_shared<StopMovementTask>(owner);
  auto mustFlee = make_shared<IsNeedToRunAwayTask>(owner, enemy, runAway, _kit.BuffsService);
  // The flags are read when the tree runs and not once here, since they can change during a fight.
  auto mayNotStrike = While([&owner] { return !owner.Controller.AttackEnabled; });
  auto mayNotWalk = While([&owner] { return !owner.Controller.MovementEnabled; });
  auto isCasting = While([&skill] { return skill.SkillInProgress; });

  root.AddChild(make_shared<AdjustSightRadiusTask>(owner, battle, _kit.TeamsBattlesService));
  root.AddChild(make_shared<SearchForEnemyUnitTask>(owner, enemy, battle, _kit));
  // The order is the priority. An attack in progress is cancelled first if the unit may not strike
  // or must flee; otherwise AttackTask answers Running and holds back flight, skills and new
  // attacks. RunAwayTask stands before StartRunAwayTask, so that a flight already begun goes on
  // before a new one is considered. Wandering is left for when the other branches have failed.
  root.AddChild(Selector({
      Sequence({make_shared<IsAttackInProgress>(enemy), Selector({mayNotStrike, mustFlee}),
                make_shared<CancelAttackTask>(owner, _kit.AttackController)}),
      Sequence({mayNotWalk, stop}),
      isCasting,
      make_shared<AttackTask>(enemy),
      Sequence({make_shared<RunAwayTask>(owner, movement, runAway), walk}),
      Sequence({mustFlee, make_shared<StartRunAwayTask>(owner, enemy, movement, runAway), walk}),
      Sequence({make_shared<CanUseSkill>(owner, skill, _skillsService), condition, stop,
                make_shared<StartUseSkillTask>(owner, skill, _skillsService)}),
      Sequence({make_shared<GetEnemyMovementPointTask>(owner, enemy, movement), walk,
                make_shared<IsTargetAvailableForAttackTask>(owner, enemy), stop,
                make_shared<StartAttackTask>(owner, enemy, _kit.AttackController)}),
      Sequence({make_shared<GetRandomMovementPointTask>(owner, movement), walk}),
  }));
  root.AddChild(make_shared<RotationTask>(owner, movement));
}

}  // namespace Features::AI

template struct Core::Service<Features::AI::SimpleEnemyUnitBehaviourBuilder>;
