#pragma once
#include "ai/tree/Blackboard.h"
#include "ai/tree/Task.h"
#include "units/combat/TeamsBattlesService.h"

namespace Features::AI {

using Teams::TeamsBattlesService;

/// Switches a unit to its battle sight radius while its team fights.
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

/// Finds a unit for a guard to look at: the first nearby one in the unit list, of any team.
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

/// Turns the head to the point of interest. While movement is disabled it leaves the head alone, because something
/// else, such as a dialog, controls it.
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
