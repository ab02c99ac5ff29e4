#pragma once
#include "core/effects/EffectReferenceContainer.h"
#include "units/combat/AttackProcess.h"

namespace Features::Player {

/// A melee attack on the target in front of the attacker.
class MeleeAttackProcess : public AttackProcess {
public:
  MeleeAttackProcess(Units::UnitsService& unitsService, AttackController& attackController,
                     Death::DeathService& deathService, Sounds::SoundService& soundService)
      : AttackProcess(unitsService, deathService, soundService), _attackController(attackController) {}

protected:
  void OnHit() override;

private:
  AttackController& _attackController;
};

/// A shot that leaves the attacker's hand and flies level.
class RangeAttackProcess : public AttackProcess {
public:
  RangeAttackProcess(Units::UnitsService& unitsService, ProjectilesController& projectilesController,
                     Death::DeathService& deathService, Sounds::SoundService& soundService,
                     AttackController& attackController)
      : AttackProcess(unitsService, deathService, soundService),
        _projectilesController(projectilesController),
        _attackController(attackController) {}

protected:
  void OnHit() override;

  /// The direction from a position to the target's body; the attacker's forward direction when there is no target.
  Vector3 Aim(Vector3 from, const std::optional<Units::UnitInstance>& target) const;
  /// The shot's impact, with its damage already rolled.
  ShotImpact MakeImpact() const;
  float Reach() const;

  ProjectilesController& _projectilesController;
  AttackController& _attackController;
};

/// A bow shot: the arrow is nocked, follows the drawing hand, and flies straight at the target.
class BowRangeAttackProcess : public RangeAttackProcess {
public:
  BowRangeAttackProcess(Units::UnitsService& unitsService, ComponentsPoolService& componentsPoolService,
                        ProjectilesController& projectilesController, Death::DeathService& deathService,
                        Sounds::SoundService& soundService, AttackController& attackController)
      : RangeAttackProcess(unitsService, projectilesController, deathService, soundService, attackController),
        _componentsPoolService(componentsPoolService) {}

protected:
  void OnStart() override;
  void OnHit() override;
  void OnReset() override;

private:
  Task<> Draw();
  Items::Views::BowView* FindBow() const;
  Vector3 ArrowPlace(Vector3 hand, Quaternion aim) const;

  ComponentsPoolService& _componentsPoolService;
  Handle<ProjectileView> _arrow;
  Tasks _tasks;
};

/// An attack that charges up first and then hits everybody around. No scene uses it: no unit or weapon has such an
/// attack.
class ChargedAttackProcess : public AttackProcess {
public:
  ChargedAttackProcess(Units::UnitsService& unitsService, const Teams::TeamsService& teamsService,
                       AttackController& attackController, ComponentsPoolService& componentsPoolService,
                       Death::DeathService& deathService, Sounds::SoundService& soundService)
      : AttackProcess(unitsService, deathService, soundService),
        _teamsService(teamsService),
        _attackController(attackController),
        _componentsPoolService(componentsPoolService) {}

protected:
  void OnStart() override;
  void OnHit() override;
  void OnReset() override;

private:
  Task<> Charge();
  void ReturnChargeEffect();

  const Teams::TeamsService& _teamsService;
  AttackController& _attackController;
  ComponentsPoolService& _componentsPoolService;
  Handle<EffectReferenceContainer> _chargeEffect;
  Tasks _tasks;
};

}  // namespace Features::Player
