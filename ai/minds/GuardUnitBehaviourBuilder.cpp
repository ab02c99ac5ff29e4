/*
 * Gives a guard a patrol walk along a configured route, and makes him look at units nearby and
 * turn. The route's points are copied into the patrol task when the tree is built, so changing the
 * route later does not change his walk. Movement and interest data in the blackboard link the
 * tasks: one picks a point or a unit, and the next walks or looks there.
 */
#include "ai/minds/GuardUnitBehaviourBuilder.h"

#include "ai/tasks/MovementPointTasks.h"
#include "ai/tasks/MovementTasks.h"
#include "ai/tasks/SightTasks.h"
#include "core/container/Service.h"
#include "shared/data/NetworkTypesExtensions.h"

namespace Features::AI {

using Network::Shared::Configs::AI::GuardUnitAIConfig;
using Network::Shared::Configs::Routes::RouteConfig;
using std::make_shared;

GuardUnitBehaviourBuilder::GuardUnitBehaviourBuilder(const MindKit& kit,
                                                     const Network::Shared::Configs::Routes::RoutesConfig& routesConfig)
    : UnitBehaviourBuilder("Guard", kit), _routesConfig(routesConfig) {
  BuildExistingUnits();
}

void GuardUnitBehaviourBuilder::Build(UnitAIRoot& root, const UnitAIConfig& config) {
  const auto& settings = As<GuardUnitAIConfig>(config);
  const OwnerData& owner = root.Blackboard.Owner;
  MovementData& movement = root.Blackboard.Movement;
  PointOfInterestData& interest = root.Blackboard.Interest;
  // Takes the first route whose Id equals RouteId. An unknown id gives end(), which must not be
  // dereferenced, so the next line tests for it before it looks at the points.
  auto route = std::ranges::find(_routesConfig.Routes, settings.RouteId, &RouteConfig::Id);
  if (route != _routesConfig.Routes.end() && !route->Points.empty()) {  // without a route he stays in place
    std::vector<Vector3> points;
    for (const auto& point : route->Points) points.push_back(Network::AsEngineVector(point));
    root.AddChild(make_shared<GetNextPatrolMovementPointTask>(owner, movement, std::move(points)));
    root.AddChild(make_shared<MoveToPointTask>(owner, movement));
  }
  root.AddChild(make_shared<SearchForGuardTargetsTask>(owner, interest, _kit.UnitsService));
  root.AddChild(make_shared<RotateHeadToPointOfInterestTask>(owner, interest));
  root.AddChild(make_shared<RotationTask>(owner, movement));  // faces his dialog partner
}

}  // namespace Features::AI

template struct Core::Service<Features::AI::GuardUnitBehaviourBuilder>;
