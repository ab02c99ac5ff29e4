#pragma once
#include "ai/tree/Blackboard.h"
#include "ai/tree/Task.h"
#include "units/combat/TeamsBattlesService.h"

namespace Features::AI {

using Teams::TeamsBattlesService;

/// Lets a unit look farther while its team fights.
class AdjustSightRadiusTask : public Task {
public:
  AdjustSightRadiusTask(const OwnerData& owner, BattleData& battle, const TeamsBattlesService& teamsBattlesService)
      : _owner(owner), _battle(battle), _teamsBattlesService(teamsBattlesService) {}
  TaskResult Tick(float deltaTime) override;

private:
  const OwnerData& _owner;
  BattleData& _battle;
  const TeamsBattlesService& _teamsBattlesService;
};

/// Finds somebody near a guard for him to look at: of all the first that came, whoever it is.
class SearchForGuardTargetsTask : public Task {
public:
  SearchForGuardTargetsTask(const OwnerData& owner, PointOfInterestData& interest,
                            const Units::UnitsService& unitsService)
      : _owner(owner), _interest(interest), _unitsService(unitsService) {}
  TaskResult Tick(float deltaTime) override;

private:
  const OwnerData& _owner;
  PointOfInterestData& _interest;
  const Units::UnitsService& _unitsService;
};

/// Turns the head to what is interesting. A head whose unit is held back belongs to somebody else, such as a dialog.
class RotateHeadToPointOfInterestTask : public Task {
public:
  RotateHeadToPointOfInterestTask(const OwnerData& owner, const PointOfInterestData& interest)
      : _owner(owner), _interest(interest) {}
  TaskResult Tick(float deltaTime) override;

private:
  const OwnerData& _owner;
  const PointOfInterestData& _interest;
};

}  // namespace Features::AI
