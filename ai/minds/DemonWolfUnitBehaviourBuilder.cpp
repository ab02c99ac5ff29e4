#include "ai/minds/DemonWolfUnitBehaviourBuilder.h"

#include "ai/tasks/AttackTasks.h"
#include "ai/tasks/JumpToTargetTask.h"
#include "ai/tasks/MovementPointTasks.h"
#include "ai/tasks/MovementTasks.h"
#include "ai/tasks/SearchForEnemyUnitTask.h"
#include "ai/tasks/SightTasks.h"
#include "ai/tree/CompositeTasks.h"
#include "core/container/Service.h"

namespace Features::AI {

using Network::Shared::Configs::AI::SimpleEnemyUnitAIConfig;
using std::make_shared;

DemonWolfUnitBehaviourBuilder::DemonWolfUnitBehaviourBuilder(
    const AIService& aiService, Units::UnitsService& unitsService, EngineWrappers::WorldUpdate& worldUpdate,
    Death::DeathService& deathService, const Teams::TeamsService& teamsService,
    Player::AttackController& attackController, const Teams::TeamsBattlesService& teamsBattlesService,
    const AggroService& aggroService, const Player::Skills::Buffs::BuffsService& buffsService,
    ComponentsPoolService& componentsPoolService)
    : UnitBehaviourBuilder("DemonWolf", aiService, unitsService, worldUpdate, deathService),
      _teamsService(teamsService),
      _attackController(attackController),
      _teamsBattlesService(teamsBattlesService),
      _aggroService(aggroService),
      _buffsService(buffsService),
      _componentsPoolService(componentsPoolService) {
  BuildExistingUnits();
}

void DemonWolfUnitBehaviourBuilder::Build(UnitAIRoot& root, const UnitAIConfig& config) {
  constexpr float JumpMinDistance = 4.25f, JumpMaxDistance = 4.5f;
  const auto& settings = As<SimpleEnemyUnitAIConfig>(config);
  auto& [owner, enemy, movement, battle, runAway, skill, master, interest] = root.Blackboard;
  battle = {settings.SightRadius, settings.BattleSightRadius};

  root.AddChild(make_shared<AdjustSightRadiusTask>(owner, battle, _teamsBattlesService));
  root.AddChild(make_shared<SearchForEnemyUnitTask>(owner, enemy, battle, _unitsService, _teamsService, _aggroService,
                                                    _buffsService));
  root.AddChild(Selector({
      make_shared<GetEnemyMovementPointTask>(owner, enemy, movement),
      make_shared<GetRandomMovementPointTask>(owner, movement),
  }));
  root.AddChild(Selector({
      make_shared<JumpToTargetTask>(owner, enemy, movement, _unitsService, JumpMinDistance, JumpMaxDistance,
                                    _attackController, _componentsPoolService),
      Sequence({make_shared<IsTargetAvailableForAttackTask>(owner, enemy), make_shared<StopMovementTask>(owner),
                make_shared<StartAttackTask>(owner, enemy, _attackController)}),
      make_shared<MoveToPointTask>(owner, movement),
  }));
  root.AddChild(make_shared<RotationTask>(owner, movement));
}

}  // namespace Features::AI

template struct Core::Service<Features::AI::DemonWolfUnitBehaviourBuilder>;
