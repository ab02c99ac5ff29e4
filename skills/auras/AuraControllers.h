/*
 * Declares the concrete auras in two families, which differ in the relation they answer to the
 * base class: allies or enemies. A kind either changes a unit while it is touched, by returning a
 * guard from OnAddUnitEffect, or acts over time through Update. The buff auras share a timer in
 * BuffAuraController and differ in the buff they add.
 */
#pragma once
#include "skills/auras/AuraController.h"
#include "skills/buffs/BuffsService.h"
#include "units/combat/ProjectileBlockerService.h"

namespace Features::Auras {

using Player::Skills::Buffs::BuffsService;

/// An aura for friends.
class FriendlyAuraController : public AuraController {
public:
  using AuraController::AuraController;

private:
  // Final, so a derived aura can't change sides. With Ally, the base class also applies the effect
  // to the carrier itself.
  RelationType Relation() const final { return RelationType::Ally; }
};

/// An aura against enemies.
class HostileAuraController : public AuraController {
public:
  using AuraController::AuraController;

private:
  // The carrier isn't affected by its own aura here, since the base class includes it only for
  // allies.
  RelationType Relation() const final { return RelationType::Enemy; }
};

// Changes movement and attack speed together, each by its own percentage.
class SpeedAuraController : public FriendlyAuraController {
public:
  using FriendlyAuraController::FriendlyAuraController;

private:
  Touch OnAddUnitEffect(const UnitId& unitId) override;
};

// Adds an absolute amount to the life steal of the carrier and its allies.
class LifeStealAuraController : public FriendlyAuraController {
public:
  using FriendlyAuraController::FriendlyAuraController;

private:
  Touch OnAddUnitEffect(const UnitId& unitId) override;
};

// Adds an absolute amount to the damage reflection of the carrier and its allies.
class DamageReflectionAuraController : public FriendlyAuraController {
public:
  using FriendlyAuraController::FriendlyAuraController;

private:
  Touch OnAddUnitEffect(const UnitId& unitId) override;
};

/// A dome that follows the carrier and blocks enemy projectiles.
class ProjectileBlockingAuraController : public FriendlyAuraController {
public:
  ProjectileBlockingAuraController(const Units::UnitsService& unitsService, const Teams::TeamsService& teamsService,
                                   ComponentsPoolService& componentsPoolService,
                                   Player::ProjectileBlockerService& projectileBlockerService)
      : FriendlyAuraController(unitsService, teamsService, componentsPoolService),
        _projectileBlockerService(projectileBlockerService) {}
  void Update() override;

private:
  // The blocker belongs to the aura and not to the touched units, so it is made and destroyed in
  // these two hooks and OnAddUnitEffect is left alone.
  void OnAuraAdded() override;
  void OnAuraRemoved() override;

  Player::ProjectileBlockerService& _projectileBlockerService;
  // Empty until the aura is added, which is why its users check it first.
  Handle<Player::ProjectileBlockerView> _blocker;
};

// Changes the movement speed of enemies by a percentage while they are in range.
class FrostAuraController : public HostileAuraController {
public:
  using HostileAuraController::HostileAuraController;

private:
  Touch OnAddUnitEffect(const UnitId& unitId) override;
};

// Holds a control lock on the skills of each enemy in range.
class NoSkillsAuraController : public HostileAuraController {
public:
  using HostileAuraController::HostileAuraController;

private:
  Touch OnAddUnitEffect(const UnitId& unitId) override;
};

/// Keeps renewing a buff on the enemies in range, so that it expires soon after they leave.
class BuffAuraController : public HostileAuraController {
public:
  BuffAuraController(const Units::UnitsService& unitsService, const Teams::TeamsService& teamsService,
                     ComponentsPoolService& componentsPoolService, BuffsService& buffsService)
      : HostileAuraController(unitsService, teamsService, componentsPoolService), _buffsService(buffsService) {}
  void Update() override;

protected:
  // Called for each touched unit at every refresh, so it must renew a buff that is already there
  // and not stack another.
  virtual void AddBuff(const UnitId& unitId) = 0;

  BuffsService& _buffsService;

private:
  // Seconds since the last refresh. One timer serves all touched units, so a newcomer may wait a
  // whole interval for its first buff.
  float _sinceRefresh = 0;
};

class FireAuraController : public BuffAuraController {
public:
  using BuffAuraController::BuffAuraController;

private:
  void AddBuff(const UnitId& unitId) override;
};

class PoisonAuraController : public BuffAuraController {
public:
  using BuffAuraController::BuffAuraController;

private:
  void AddBuff(const UnitId& unitId) override;
};

}  // namespace Features::Auras
