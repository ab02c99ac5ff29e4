/*
 * Maps the controller id of a skill to a function that builds the matching class. Active and
 * passive skills have a table each, and the lookup and the listing are templates shared by both.
 * The tables hold functions and no objects, so each request builds a new controller through the
 * container.
 */
#include "skills/casting/SkillControllerFactory.h"

#include "core/container/Service.h"
#include "skills/active/AggroSkill.h"
#include "skills/active/BlockDamageAuraSkill.h"
#include "skills/active/ClapSkill.h"
#include "skills/active/CorpseExplosionSkill.h"
#include "skills/active/FanOfArrowsSkill.h"
#include "skills/active/FireStreamSkill.h"
#include "skills/active/GhostWalkSkill.h"
#include "skills/active/HealingMark.h"
#include "skills/active/HealSkill.h"
#include "skills/active/HealWaveSkill.h"
#include "skills/active/IceStreamSkill.h"
#include "skills/active/LightningBoltSkill.h"
#include "skills/active/MagicShieldSkill.h"
#include "skills/active/MassiveLifesteal.h"
#include "skills/active/MeteorSkill.h"
#include "skills/active/ProjectileWallSkill.h"
#include "skills/active/PullOffSkill.h"
#include "skills/active/RadianceSkill.h"
#include "skills/active/RamSkill.h"
#include "skills/active/RespawnSkill.h"
#include "skills/active/StunningGrenade.h"
#include "skills/active/SummonGhostsSkill.h"
#include "skills/active/TrapSkill.h"
#include "skills/active/WindmillSkill.h"
#include "skills/passive/OwnerBuffPassiveSkills.h"
#include "skills/passive/OwnerLessHpMoreDamagePassiveSkill.h"
#include "skills/passive/TeamBuffPassiveSkills.h"
#include "skills/passive/TeamManaRestorePassiveSkill.h"

namespace Features::Player::Skills {

using namespace Passive;

namespace {

// The keys are views of string literals, which last as long as the program. The values are plain
// function pointers that can't capture anything, so the container is passed in as an argument.
template <class TController>
using Table = std::map<std::string_view, std::unique_ptr<TController> (*)(Container&)>;

// Returns the base type, because each function's signature must match its table exactly. An entry
// such as &New<ClapSkill> names only T; TController is deduced from the table's value type.
template <class T, class TController>
std::unique_ptr<TController> New(Container& container) {
  return container.CreateInstance<T>();
}

// A key must equal the ControllerId in the config, including case, and may differ from the class
// name: "Clap" makes a ClapSkill, but "BlockDamageAuraSkill" keeps its suffix. Of two lines with
// the same key just one would stay in the map, without an error.
const Table<IActiveSkillController> ActiveSkills = {
    {"Aggro", &New<AggroSkill>},
    {"BlockDamageAuraSkill", &New<BlockDamageAuraSkill>},
    {"Clap", &New<ClapSkill>},
    {"CorpseExplosion", &New<CorpseExplosionSkill>},
    {"FanOfArrows", &New<FanOfArrowsSkill>},
    {"FireStream", &New<FireStreamSkill>},
    {"GhostWalk", &New<GhostWalkSkill>},
    {"Heal", &New<HealSkill>},
    {"HealWave", &New<HealWaveSkill>},
    {"HealingMark", &New<HealingMark>},
    {"IceStream", &New<IceStreamSkill>},
    {"LightningBolt", &New<LightningBoltSkill>},
    {"MagicShield", &New<MagicShieldSkill>},
    {"MassiveLifesteal", &New<MassiveLifesteal>},
    {"Meteor", &New<MeteorSkill>},
    {"ProjectileWall", &New<ProjectileWallSkill>},
    {"PullOff", &New<PullOffSkill>},
    {"Radiance", &New<RadianceSkill>},
    {"Ram", &New<RamSkill>},
    {"Respawn", &New<RespawnSkill>},
    {"StunningGrenade", &New<StunningGrenade>},
    {"SummonGhosts", &New<SummonGhostsSkill>},
    {"Trap", &New<TrapSkill>},
    {"Windmill", &New<WindmillSkill>},
};

// An id is looked up only in the table of its own kind, so asking MakePassive for "Heal" throws
// although the active table has it.
const Table<IPassiveSkillController> PassiveSkills = {
    {"Block", &New<TeamBlockPassiveSkill>},
    {"CriticalHitChanceUp", &New<OwnerCritChancePassiveSkill>},
    {"DamageRangeUp", &New<OwnerRangeDamageUpPassiveSkill>},
    {"DamageUp", &New<OwnerMeleeDamageUpPassiveSkill>},
    {"HealthRegeneration", &New<TeamHealthRegenerationPassiveSkill>},
    {"LifestealUp", &New<OwnerLifestealUpPassiveSkill>},
    {"LowHealthDamageUp", &New<OwnerLessHpMoreDamagePassiveSkill>},
    {"ManaRegenerationUp", &New<TeamManaRegenerationUpPassiveSkill>},
    {"ManaRestore", &New<TeamManaRestorePassiveSkill>},
};

// AddSkill in the skills service wraps this call in a Guard, so an unknown id there leaves a skill
// without a controller and the exception goes no further.
template <class TController>
std::unique_ptr<TController> Make(const Table<TController>& table, const Text& controllerId, Container& container) {
  auto found = table.find(controllerId.View());
  if (found == table.end()) throw std::out_of_range(fmt::format("No skill controller found for id {}", controllerId));
  return found->second(container);
}

// The ids come in the map's order, which compares characters by code: "HealWave" stands before
// "HealingMark", because capitals sort before small letters.
template <class TController>
std::vector<Text> Keys(const Table<TController>& table) {
  std::vector<Text> keys;
  for (const auto& [key, make] : table) keys.emplace_back(key);
  return keys;
}

}  // namespace

std::unique_ptr<IActiveSkillController> SkillControllerFactory::MakeActive(const Text& controllerId) const {
  return Make(ActiveSkills, controllerId, _container);
}

std::unique_ptr<IPassiveSkillController> SkillControllerFactory::MakePassive(const Text& controllerId) const {
  return Make(PassiveSkills, controllerId, _container);
}

std::vector<Text> SkillControllerFactory::ControllerIds(SkillType type) {
  return type == SkillType::Active ? Keys(ActiveSkills) : Keys(PassiveSkills);
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::SkillControllerFactory>;
