#include "ai/minds/MercenaryUnitBehaviourBuilder.h"

#include "ai/tasks/AttackTasks.h"
#include "ai/tasks/MasterTasks.h"
#include "ai/tasks/MovementPointTasks.h"
#include "ai/tasks/MovementTasks.h"
#include "ai/tasks/SearchForTeamEnemyTask.h"
#include "ai/tasks/SightTasks.h"
#include "ai/tasks/SkillConditions.h"
#include "ai/tasks/SkillTasks.h"
#include "ai/tree/CompositeTasks.h"
#include "core/container/Service.h"

namespace Features::AI {

using Network::Shared::Configs::AI::SimpleEnemyUnitAIConfig;
using std::make_shared;

MercenaryUnitBehaviourBuilder::MercenaryUnitBehaviourBuilder(
    const AIService& aiService, Units::UnitsService& unitsService, EngineWrappers::WorldUpdate& worldUpdate,
    Death::DeathService& deathService, const Teams::TeamsService& teamsService,
    Player::AttackController& attackController, const Teams::TeamsBattlesService& teamsBattlesService,
    const Player::HeroUnitSelectionService& heroUnitSelectionService, const Player::Party& party,
    Player::Skills::SkillsService& skillsService, const AggroService& aggroService,
    const Player::Skills::Buffs::BuffsService& buffsService)
    : UnitBehaviourBuilder("MeleeMercenary", aiService, unitsService, worldUpdate, deathService),
      _teamsService(teamsService),
      _attackController(attackController),
      _teamsBattlesService(teamsBattlesService),
      _heroId(heroUnitSelectionService.SelectedHeroId()),
      _party(party),
      _skillsService(skillsService),
      _aggroService(aggroService),
      _buffsService(buffsService) {
  unitsService.OnUnitDespawned.Subscribe(_subscriptions, &_targetsController,
                                         &Mercenaries::TargetsController::ResetTarget);
  BuildExistingUnits();
}

void MercenaryUnitBehaviourBuilder::Build(UnitAIRoot& root, const UnitAIConfig& config) {
  const auto& settings = As<SimpleEnemyUnitAIConfig>(config);
  auto& [owner, enemy, movement, battle, runAway, skill, master, interest] = root.Blackboard;
  battle = {settings.SightRadius, settings.BattleSightRadius};
  master.MasterUnitId = _heroId;
  for (const Player::Party::Member& member : _party.Mercenaries())
    if (member.Id == owner.Unit.Id) skill.SkillId = member.SkillId;

  auto isTargetAvailable = make_shared<IsTargetAvailableForAttackTask>(owner, enemy);
  auto isMasterNear = make_shared<IsMasterNearTask>(owner, master, _unitsService);
  auto isAttacking = make_shared<IsAttackInProgress>(enemy);
  auto stop = make_shared<StopMovementTask>(owner);

  root.AddChild(make_shared<AdjustSightRadiusTask>(owner, battle, _teamsBattlesService));
  root.AddChild(make_shared<AdjustMaxMasterDistanceTask>(owner, master, _unitsService, _teamsBattlesService));
  root.AddChild(make_shared<SearchForTeamEnemyTask>(owner, enemy, battle, _unitsService, _teamsService,
                                                    _targetsController, _aggroService, _buffsService));
  root.AddChild(Selector({
      Sequence({isTargetAvailable, isMasterNear, make_shared<GetEnemyRotationPointTask>(owner, enemy, movement)}),
      Sequence({make_shared<IsEnemyNearMasterTask>(enemy, master, _unitsService), isMasterNear,
                make_shared<GetEnemyMovementPointTask>(owner, enemy, movement)}),
      make_shared<GetMasterMovementPoint>(owner, movement, master, _unitsService, _party),
  }));
  root.AddChild(Selector({
      While([&skill = skill] { return skill.SkillInProgress; }),
      Sequence({Not(isAttacking), make_shared<CanUseSkill>(owner, skill, _skillsService),
                MakeSkillCondition(owner, skill, _unitsService, _teamsService, _skillsService), stop,
                make_shared<StartUseSkillTask>(owner, skill, _skillsService)}),
      Sequence({Selector({isAttacking, isMasterNear}), isTargetAvailable, stop,
                make_shared<WaitForTargetRotationTask>(owner, movement),
                make_shared<StartAttackTask>(owner, enemy, _attackController)}),
      make_shared<MoveToPointTask>(owner, movement),
  }));
  root.AddChild(make_shared<RotationTask>(owner, movement));
}

}  // namespace Features::AI

template struct Core::Service<Features::AI::MercenaryUnitBehaviourBuilder>;
