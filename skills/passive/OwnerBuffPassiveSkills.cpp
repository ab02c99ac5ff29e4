/*
 * Instantiates the container's service template for the four owner buffs, so that this source file
 * holds the definitions for each of them.
 */
#include "skills/passive/OwnerBuffPassiveSkills.h"

#include "core/container/Service.h"

template struct Core::Service<Features::Player::Skills::Passive::OwnerCritChancePassiveSkill>;
template struct Core::Service<Features::Player::Skills::Passive::OwnerLifestealUpPassiveSkill>;
template struct Core::Service<Features::Player::Skills::Passive::OwnerMeleeDamageUpPassiveSkill>;
template struct Core::Service<Features::Player::Skills::Passive::OwnerRangeDamageUpPassiveSkill>;
