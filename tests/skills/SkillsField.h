/*
 * Adds skills, buffs and damage processing to the battlefield's container and gives tests short
 * ways to change a unit's stats and to strike it. The services are only registered here, so a
 * derived constructor can still add its factory before a test first asks for SkillsService.
 */
#pragma once
#include "Battlefield.h"
#include "skills/casting/CastKit.h"
#include "skills/casting/SkillsService.h"
#include "skills/damage/RequiredDamageProcessorsService.h"
#include "skills/SkillClasses.h"

namespace Features::Player::Skills {

using Units::RuntimeStatId;

/// The battlefield with skills and all that they do. A derived class describes the skills and registers the factory
/// that makes them.
class SkillsField : public Battlefield {
protected:
  explicit SkillsField(List<SkillConfig> skills = {}) {
    AddSkillClasses();
    SkillsConfig config;
    config.Data = std::move(skills);
    _container.RegisterInstance(std::move(config));
    _container.Register<SkillsService>();
    _container.Register<Buffs::BuffsService>();
    _container.Register<CastKit>();
    _container.Register<DamageProcessors::RequiredDamageProcessorsService>();
  }

  Units::UnitStats& Stats(const char* id) { return Get<UnitsService>().GetStats(id); }
  Units::RuntimeStat& Mana(const char* id) { return Get<UnitsService>().GetRuntimeStats(id)[RuntimeStatId::Mana]; }
  // Adds to the present value, and repeated calls add up. A negative amount lowers the stat: -100
  // takes a HealthMax of 100 to 0.
  void Raise(const char* id, StatId stat, float amount) {
    Stats(id).AddModificator(stat, Units::ModificationType::Absolute, amount);
  }
  // Deals the damage at once through AttackController, with no skill named.
  void Hit(const char* attacker, const char* target, float damage) {
    Get<AttackController>().DamageUnit({.Attacker = attacker, .Target = target, .Damage = damage});
  }
};

}  // namespace Features::Player::Skills
