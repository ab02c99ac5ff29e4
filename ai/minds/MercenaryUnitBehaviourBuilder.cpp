/*
 * Builds the tree of a unit that follows a master, the selected hero, and fights near him. After
 * sight, the allowed distance and the target are updated, one selector decides where to go or face
 * and a second one decides what to do: cast, attack or walk. The blackboard carries results from
 * one task to the next, while _targetsController is shared by the units of this builder so that
 * they can take account of each other's choices.
 */
#include "ai/minds/MercenaryUnitBehaviourBuilder.h"

#include "ai/tasks/AttackTasks.h"
#include "ai/tasks/MasterTasks.h"
#include "ai/tasks/MovementPointTasks.h"
#include "ai/tasks/MovementTasks.h"
#include "ai/tasks/SightTasks.h"
#include "ai/tasks/SkillConditions.h"
#include "ai/tasks/SkillTasks.h"
#include "ai/tree/CompositeTasks.h"
#include "core/container/Service.h"

namespace Features::AI {

using Network::Shared::Configs::AI::SimpleEnemyUnitAIConfig;
using std::make_shared;

MercenaryUnitBehaviourBuilder::MercenaryUnitBehaviourBuilder(
    const MindKit& kit, const Player::HeroUnitSelectionService& heroUnitSelectionService, const Player::Party& party,
    Player::Skills::SkillsService& skillsService)
    : UnitBehaviourBuilder("MeleeMercenary", kit),
      _heroId(heroUnitSelectionService.SelectedHeroId()),
      _party(party),
      _skillsService(skillsService) {
  // Forgets the choice made by the unit that despawned, so that it no longer counts in
  // GetTargetCount. Erasing an id without an entry does nothing, so other units need no filter.
  kit.UnitsService.OnUnitDespawned.Subscribe(_subscriptions, &_targetsController,
                                             &Mercenaries::TargetsController::ResetTarget);
  BuildExistingUnits();
}

void MercenaryUnitBehaviourBuilder::Build(UnitAIRoot& root, const UnitAIConfig& config) {
  const auto& settings = As<SimpleEnemyUnitAIConfig>(config);
  const OwnerData& owner = root.Blackboard.Owner;
  EnemyData& enemy = root.Blackboard.Enemy;
  MovementData& movement = root.Blackboard.Movement;
  BattleData& battle = root.Blackboard.Battle;
  SkillData& skill = root.Blackboard.Skill;
  MasterData& master = root.Blackboard.Master;
  battle = {.DefaultSightRadius = settings.SightRadius, .DefaultBattleSightRadius = settings.BattleSightRadius};
  master.MasterUnitId = _heroId;
  // A unit that is not among the mercenaries keeps the SkillId it already has.
  for (const Player::Party::Member& member : _party.Mercenaries())
    if (member.Id == owner.Unit.Id) skill.SkillId = member.SkillId;

  auto isTargetAvailable = make_shared<IsTargetAvailableForAttackTask>(owner, enemy);
  auto isMasterNear = make_shared<IsMasterNearTask>(owner, master, _kit.UnitsService);
  auto isAttacking = make_shared<IsAttackInProgress>(enemy);
  auto isCasting = While([&skill] { return skill.SkillInProgress; });
  auto stop = make_shared<StopMovementTask>(owner);

  root.AddChild(make_shared<AdjustSightRadiusTask>(owner, battle, _kit.TeamsBattlesService));
  // Sets MaxMasterDistance before the tasks that compare with it.
  root.AddChild(make_shared<AdjustMaxMasterDistanceTask>(owner, master, _kit.UnitsService, _kit.TeamsBattlesService));
  root.AddChild(make_shared<SearchForTeamEnemyTask>(owner, enemy, battle, _kit, _targetsController));
  root.AddChild(Selector({
      Sequence({isTargetAvailable, isMasterNear, make_shared<GetEnemyRotationPointTask>(owner, enemy, movement)}),
      Sequence({make_shared<IsEnemyNearMasterTask>(enemy, master, _kit.UnitsService), isMasterNear,
                make_shared<GetEnemyMovementPointTask>(owner, enemy, movement)}),
      make_shared<GetMasterMovementPoint>(owner, movement, master, _kit.UnitsService, _party),
  }));
  // An attack in progress passes the inner selector even when the master has moved too far away,
  // so a blow that has begun is not dropped for walking. A new attack needs the master near. A
  // cast blocks the attack branch, and an attack blocks the cast branch.
  root.AddChild(Selector({
      Sequence({Not(isAttacking), make_shared<CanUseSkill>(owner, skill, _skillsService),
                MakeSkillCondition(owner, skill, _kit.UnitsService, _kit.TeamsService, _skillsService), stop,
                make_shared<StartUseSkillTask>(owner, skill, _skillsService)}),
      Sequence({Not(isCasting), Selector({isAttacking, isMasterNear}), isTargetAvailable, stop,
                make_shared<WaitForTargetRotationTask>(owner, movement),
                make_shared<StartAttackTask>(owner, enemy, _kit.AttackController)}),
      make_shared<MoveToPointTask>(owner, movement),
  }));
  root.AddChild(make_shared<RotationTask>(owner, movement));
}

}  // namespace Features::AI

template struct Core::Service<Features::AI::MercenaryUnitBehaviourBuilder>;
