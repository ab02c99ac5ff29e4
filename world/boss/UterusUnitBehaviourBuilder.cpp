/*
 * Assembles the boss's behaviour tree from sight, search, ability and melee tasks. Sight and
 * search come first and fill the blackboard; the selector after them then decides between
 * continuing a cast, starting an ability and striking. The tasks share state through references
 * into the blackboard and through the single cast task.
 */
#include "world/boss/UterusUnitBehaviourBuilder.h"

#include "ai/tasks/AttackTasks.h"
#include "ai/tasks/MovementTasks.h"
#include "ai/tasks/SearchForEnemyUnitTask.h"
#include "ai/tasks/SightTasks.h"
#include "ai/tree/CompositeTasks.h"
#include "core/container/Service.h"

namespace Features::AI {

using Network::Shared::Configs::AI::UterusAIConfig;
using std::make_shared;

UterusUnitBehaviourBuilder::UterusUnitBehaviourBuilder(const MindKit& kit, Player::CameraController& cameraController,
                                                       Bosses::UterusArts& uterusArts,
                                                       const Bosses::UterusStagesService& uterusStagesService)
    : UnitBehaviourBuilder("Uterus", kit),
      _cameraController(cameraController),
      _uterusArts(uterusArts),
      _uterusStagesService(uterusStagesService) {
  // Has to come last and in this class: it leads to `Build`, which needs the members above, and a
  // virtual call from the base constructor would not reach this override.
  BuildExistingUnits();
}

void UterusUnitBehaviourBuilder::Build(UnitAIRoot& root, const UnitAIConfig& config) {
  constexpr float SightRadius = 100;  // the whole hall
  // The ability tasks keep references to these settings and to the blackboard, so both must
  // outlive the tree.
  const auto& settings = As<UterusAIConfig>(config);
  const OwnerData& owner = root.Blackboard.Owner;
  EnemyData& enemy = root.Blackboard.Enemy;
  BattleData& battle = root.Blackboard.Battle;
  battle = {.DefaultSightRadius = SightRadius, .DefaultBattleSightRadius = SightRadius};

  auto isAttacking = make_shared<IsAttackInProgress>(enemy);
  auto cast = make_shared<UterusCastTask>(owner, _cameraController);

  root.AddChild(make_shared<AdjustSightRadiusTask>(owner, battle, _kit.TeamsBattlesService));
  root.AddChild(make_shared<SearchForEnemyUnitTask>(owner, enemy, battle, _kit));
  // Order is priority. A running cast comes first and holds back everything below it. Abilities
  // come next, but not during a melee attack, and the first one that doesn't fail wins. Melee is
  // reached only when all four abilities fail or an attack is already in progress.
  root.AddChild(Selector({
      cast,
      Sequence({Not(isAttacking),
                Selector({
                    make_shared<UterusFireballTask>(owner, settings, cast, _uterusStagesService, _uterusArts),
                    make_shared<UterusFireWaveTask>(owner, settings, cast, _uterusStagesService, _uterusArts),
                    make_shared<UterusHandsTask>(owner, settings, cast, _uterusStagesService, _uterusArts),
                    make_shared<UterusPortalsTask>(owner, settings, cast, _uterusStagesService, _uterusArts),
                })}),
      Sequence({Selector({make_shared<IsTargetAvailableForAttackTask>(owner, enemy), isAttacking}),
                make_shared<StopMovementTask>(owner),
                make_shared<StartAttackTask>(owner, enemy, _kit.AttackController)}),
  }));
}

}  // namespace Features::AI

template struct Core::Service<Features::AI::UterusUnitBehaviourBuilder>;
