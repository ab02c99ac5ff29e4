#pragma once
#include "shared/data/Enumerations.h"
#include "units/registry/UnitId.h"

namespace Features::Player {

using Network::Shared::Configs::Units::Attack::DamageType;
using Units::UnitId;

/// Damage that one unit deals to another:
///
///   _attackController.DamageUnit({.Attacker = heroId, .Target = unitId, .Damage = 20, .Skill = "PoisonBuff"});
struct Wound {
  UnitId Attacker;
  UnitId Target;
  float Damage = 0;
  Text Skill = {};  // the skill or effect that deals it; none for a basic attack
  DamageType Type = DamageType::Physical;
  bool Pure = false;  // must not be reflected to its attacker
};

/// A death. There is no killer for a unit that is spawned as a corpse.
struct Kill {
  UnitId Killer;
  UnitId Unit;
  Text Skill = {};  // the skill that dealt the killing hit; none for a basic attack
};

}  // namespace Features::Player
