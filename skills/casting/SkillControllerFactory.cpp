#include "skills/casting/SkillControllerFactory.h"

#include "core/container/Service.h"
#include "skills/active/ClapSkill.h"
#include "skills/active/FanOfArrowsSkill.h"
#include "skills/passive/OwnerBuffPassiveSkills.h"
#include "skills/passive/OwnerLessHpMoreDamagePassiveSkill.h"
#include "skills/passive/TeamBuffPassiveSkills.h"
#include "skills/passive/TeamManaRestorePassiveSkill.h"

namespace Features::Player::Skills {

using namespace Passive;

namespace {

template <class TController>
using Table = std::map<std::string_view, std::unique_ptr<TController> (*)(Container&)>;

template <class T, class TController>
std::unique_ptr<TController> New(Container& container) {
  return container.CreateInstance<T>();
}

const Table<IActiveSkillController> ActiveSkills = {
    {"Clap", &New<ClapSkill>},
    {"FanOfArrows", &New<FanOfArrowsSkill>},
};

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

template <class TController>
std::unique_ptr<TController> Make(const Table<TController>& table, const Text& controllerId, Container& container) {
  auto found = table.find(controllerId.View());
  if (found == table.end()) throw std::out_of_range(fmt::format("No skill controller found for id {}", controllerId));
  return found->second(container);
}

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
