/*
 * Keeps the skills of each unit, with their stats, controllers and times of last use, and runs
 * their casts. UseSkill checks that a skill is available, charges for it, and then runs the
 * controller in the service's own tasks, so the cast doesn't depend on the task that awaits it.
 * During a cast _currentUsedSkill points to the skill, which is how a request to prolong it finds
 * the right controller. Skills are held by shared pointers, so one that is removed in mid-cast
 * lives on until the cast lets go of it.
 */
#include "skills/casting/SkillsService.h"

#include "core/container/Service.h"
#include "engine/base/AtEnd.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Guard.h"
#include "engine/tasks/Clock.h"
#include "engine/tasks/Wait.h"
#include "shared/rules/Lookup.h"

namespace Features::Player::Skills {

using Backend::Shared::Services::Find;
using Backend::Shared::Services::Get;
using Network::Shared::Configs::Skills::SkillLevelData;
using Network::Shared::Configs::Skills::SkillStatBuff;
using Network::Shared::Configs::Skills::SkillStatValue;
using Units::AddedStatModificator;
using Units::ModificationType;
using Units::RuntimeStatId;

namespace {

// Walks the enum from 0 up to the first value without a name, so the stat ids must be contiguous.
// A stat that the config leaves out still gets an entry, with the value 0.
std::map<SkillStatId, float> BaseValues(const SkillConfig& config) {
  std::map<SkillStatId, float> values;
  for (size_t id = 0; !EnumName(SkillStatId(id)).empty(); id++) {
    auto* stat = Find(config.Stats, &SkillStatValue::Type, SkillStatId(id));
    values[SkillStatId(id)] = stat ? stat->Value : 0;
  }
  return values;
}

void RequireId(const Text& id, std::string_view parameter) {
  if (id.IsNoneOrEmpty()) throw std::invalid_argument(fmt::format("Value cannot be null or empty. ({})", parameter));
}

}  // namespace

/// One skill of one unit. Its type says which of the two controllers it has.
struct SkillsService::Skill {
  // Starting UseTime at minus the cooldown makes a new skill ready at once. With a cooldown of 5
  // at time 3, -5 + 5 - 3 gives -3, which GetNormalizedCooldown raises to 0.
  Skill(Units::UnitId unitId, const SkillConfig& config)
      : UnitId(std::move(unitId)), Config(config), Stats(BaseValues(config)), UseTime(-config.Cooldown) {}

  const Units::UnitId UnitId;
  const SkillConfig& Config;
  SkillStats Stats;
  // Kept so that SetLevel can take off exactly these and leave modifiers from other sources in
  // place.
  std::vector<AddedStatModificator<SkillStatId>> LevelBuffs;
  float UseTime;  // when it was last used or prolonged
  // At most one of the two is set. Both stay null when the controller could not be made.
  std::unique_ptr<IActiveSkillController> Active;
  std::unique_ptr<IPassiveSkillController> Passive;
};

SkillsService::SkillsService(const SkillsConfig& skillsConfig, Units::UnitsService& unitsService,
                             const SkillControllerFactory& skillControllerFactory,
                             const ResourcesService& resourcesService)
    : _skillsConfig(skillsConfig),
      _unitsService(unitsService),
      _skillControllerFactory(skillControllerFactory),
      _icons(resourcesService.GetAtlasIconsCache("Textures/Icons/Skills")) {}

SkillsService::~SkillsService() = default;

// OnRemoved isn't called here, so undoing a passive skill's changes is left to its controller's
// destructor.
void SkillsService::Dispose() { _skills.clear(); }

const SkillConfig& SkillsService::GetConfig(const Text& skillId) const {
  return Get(_skillsConfig.Data, &SkillConfig::SkillId, skillId);
}

const SkillConfig* SkillsService::GetSkillConfig(const Text& skillId) const {
  return Find(_skillsConfig.Data, &SkillConfig::SkillId, skillId);
}

// A unit without skills gets a shared empty list, so callers can loop without a check and a lookup
// never adds an entry to the map.
const std::vector<SkillsService::SkillPointer>& SkillsService::SkillsOf(const UnitId& unitId) const {
  static const std::vector<SkillPointer> None;
  auto skills = _skills.find(unitId);
  return skills == _skills.end() ? None : skills->second;
}

SkillsService::SkillPointer SkillsService::FindSkill(const UnitId& unitId, const Text& skillId) const {
  for (const SkillPointer& skill : SkillsOf(unitId))
    if (skill->Config.SkillId == skillId) return skill;
  return nullptr;
}

SkillsService::SkillPointer SkillsService::GetSkill(const UnitId& unitId, const Text& skillId) const {
  if (SkillPointer skill = FindSkill(unitId, skillId)) return skill;
  throw std::out_of_range(fmt::format("{} has no skill {}", unitId, skillId));
}

bool SkillsService::HasActiveSkill(const UnitId& unitId, const Text& skillId) const {
  SkillPointer skill = FindSkill(unitId, skillId);
  return skill && skill->Config.Type == SkillType::Active;
}

SkillsService::SkillPointer SkillsService::GetActiveSkill(const UnitId& unitId, const Text& skillId) const {
  SkillPointer skill = GetSkill(unitId, skillId);
  if (skill->Config.Type != SkillType::Active) throw std::out_of_range(fmt::format("{} is no active skill", skillId));
  return skill;
}

void SkillsService::AddSkill(const UnitId& unitId, const Text& skillId, int32_t level) {
  const SkillConfig& config = GetConfig(skillId);
  if (!_unitsService.GetUnitSpawned(unitId)) throw std::out_of_range(fmt::format("there is no unit {}", unitId));
  if (FindSkill(unitId, skillId)) throw std::invalid_argument(fmt::format("{} has the skill {}", unitId, skillId));
  auto skill = std::make_shared<Skill>(unitId, config);
  // A failure here doesn't stop the skill from being added. It stays in the list without a
  // controller, so its slot and level work but GetIsAvailable returns false.
  Guard(fmt::format("The skill {}", skillId), [&] { MakeController(*skill); });
  // The level comes before OnAdded, so that a passive controller starts with the stats of the
  // right level.
  SetLevel(*skill, level);
  _skills[unitId].push_back(skill);
  if (skill->Passive) skill->Passive->OnAdded(unitId, skill->Stats);
}

void SkillsService::MakeController(Skill& skill) const {
  const Text& controllerId = skill.Config.ControllerId;
  if (skill.Config.Type == SkillType::Active)
    skill.Active = _skillControllerFactory.MakeActive(controllerId);
  else
    skill.Passive = _skillControllerFactory.MakePassive(controllerId);
}

void SkillsService::SetSkillLevel(const UnitId& unitId, const Text& skillId, int32_t level) {
  SetLevel(*GetSkill(unitId, skillId), level);
}

void SkillsService::SetLevel(Skill& skill, int32_t level) {
  // The list is emptied first, so a level without data leaves the skill at its base values with no
  // stale entries. If level 2 has a buff of 4 and level 3 one of 6, going from 2 to 3 leaves only
  // the 6.
  for (const auto& buff : std::exchange(skill.LevelBuffs, {})) skill.Stats.RemoveModificator(buff);
  // A level's buffs are relative to the base values, not to the previous level.
  auto* data = Find(skill.Config.Levels, &SkillLevelData::Level, level);
  if (!data) return;
  for (const SkillStatBuff& buff : data->Buffs)
    skill.LevelBuffs.push_back(skill.Stats.AddModificator(buff.Type, ModificationType::Absolute, buff.Value));
}

void SkillsService::RemoveSkill(const UnitId& unitId, const Text& skillId) {
  RequireId(unitId, "unitId");
  RequireId(skillId, "skillId");
  // GetConfig is called for its exception: an unknown skill is an error, while a known one that
  // the unit lacks is ignored below.
  SkillPointer skill = FindSkill(unitId, GetConfig(skillId).SkillId);
  if (!skill) return;
  // Taken off the list before Drop, so that code called from OnRemoved no longer finds the skill.
  std::erase(_skills[unitId], skill);
  Drop(std::move(skill));
}

void SkillsService::ClearSkills(const UnitId& unitId) {
  // Takes the whole list out of the map first, so that nothing done in OnRemoved can change it
  // during the loop.
  auto skills = _skills.extract(unitId);
  if (skills.empty()) return;
  for (SkillPointer& skill : skills.mapped()) Drop(std::move(skill));
}

void SkillsService::Drop(SkillPointer skill) {
  if (skill->Passive) skill->Passive->OnRemoved();
  _tasks.Run(KeepForThisFrame(std::move(skill)));  // it may be removed during a hit that it is processing
}

// The unnamed parameter lives in the coroutine's frame and so holds the skill until the next
// frame.
Task<> SkillsService::KeepForThisFrame(SkillPointer) { co_await NextFrame(); }

Task<> SkillsService::UseSkill(UnitId unitId, Text skillId) {
  // Throws if the unit lacks the skill, but ends quietly if it is on cooldown, short of mana or
  // without a controller.
  if (!GetIsAvailable(unitId, skillId)) co_return;
  SkillPointer skill = FindSkill(unitId, skillId);
  // Paid before the cast starts, so with a cooldown above 0 a second call at the same moment is
  // already refused.
  Pay(*skill);
  auto ended = std::make_unique<Completion>();
  // The wait has to be taken here, before the next line moves the Completion into Perform.
  Task<> end = ended->Wait();
  _tasks.Run(Perform(std::move(skill), std::move(ended)));
  co_await end;
}

Task<> SkillsService::Perform(SkillPointer skill, std::unique_ptr<Completion> ended) {
  {
    _currentUsedSkill.try_emplace(skill->UnitId, skill);
    // Runs on a throw or a cancellation too. If the service itself is being destroyed, the map
    // still exists, because _tasks is declared after it and is therefore destroyed first.
    AtEnd forget([&] { _currentUsedSkill.erase(skill->UnitId); });
    Task<> use = skill->Active->Use(MakeUse(skill));
    co_await use;
  }
  // The scope above has closed, so listeners find no running use for this unit. A cast that throws
  // or is cancelled never gets here and raises no event.
  SkillUsed.Raise({skill->UnitId, skill->Config.SkillId});
  ended->Complete();
}

SkillUse SkillsService::MakeUse(const SkillPointer& skill) {
  // The aliasing pointer to the stats keeps the whole skill alive.
  return {skill->UnitId, std::shared_ptr<const SkillStats>(skill, &skill->Stats), skill->Config, _tasks};
}

// Doesn't check the mana itself: both callers have made sure that the skill is available. It also
// restarts the cooldown, for a prolonged use as for a new one.
void SkillsService::Pay(Skill& skill) {
  Units::RuntimeStat& mana = _unitsService.GetRuntimeStats(skill.UnitId)[RuntimeStatId::Mana];
  mana.Set(mana.Value() - float(skill.Config.ManaCost));
  skill.UseTime = Clock::Time();
}

IExtendableSkillController* SkillsService::FindExtendable(const UnitId& unitId, const Text& skillId) const {
  auto current = _currentUsedSkill.find(unitId);
  if (current == _currentUsedSkill.end() || current->second->Config.SkillId != skillId) return nullptr;
  // The cooldown limits prolonging as well. With a cooldown of 2 and a use at time 10, the first
  // chance to prolong it is at 12.
  if (!GetIsAvailable(unitId, skillId)) return nullptr;
  // A skill that was moved to another slot meanwhile is a new instance.
  const SkillPointer& skill = current->second;
  // The cast goes across to an interface that isn't derived from the skill controllers, and gives
  // null for a skill that can't be prolonged.
  return skill == FindSkill(unitId, skillId) ? dynamic_cast<IExtendableSkillController*>(skill->Active.get()) : nullptr;
}

bool SkillsService::SkillCanBeExtended(const UnitId& unitId, const Text& skillId) const {
  return FindExtendable(unitId, skillId) != nullptr;
}

void SkillsService::ExtendSkillUsage(const UnitId& unitId, const Text& skillId) {
  IExtendableSkillController* controller = FindExtendable(unitId, skillId);
  if (!controller) return;
  // Holding the skill keeps the raw controller pointer valid during the calls below.
  // FindExtendable has checked that this is the instance that is running.
  SkillPointer skill = FindSkill(unitId, skillId);
  Pay(*skill);
  controller->ExtendUsage(MakeUse(skill));
  SkillUsed.Raise({skill->UnitId, skill->Config.SkillId});
}

float SkillsService::GetNormalizedCooldown(const UnitId& unitId, const Text& skillId) const {
  SkillPointer skill = GetActiveSkill(unitId, skillId);
  float cooldown = skill->Config.Cooldown;
  // A cooldown of 8 used at time 10 gives (10 + 8 - 12) / 8 = 0.75 at time 12. Without a cooldown
  // the numerator is 0, and the tiny divisor avoids dividing 0 by 0.
  return std::max(skill->UseTime + cooldown - Clock::Time(), 0.0f) /
         std::max(cooldown, std::numeric_limits<float>::min());
}

bool SkillsService::GetIsEnoughMana(const UnitId& unitId, const Text& skillId) const {
  SkillPointer skill = GetActiveSkill(unitId, skillId);
  auto unit = _unitsService.TryGetUnit(unitId);
  // A unit that has despawned but still has its skills counts as having too little mana.
  return unit && unit->RuntimeStats[RuntimeStatId::Mana].Value() >= float(skill->Config.ManaCost);
}

bool SkillsService::GetIsAvailable(const UnitId& unitId, const Text& skillId) const {
  // Comparing with exactly 0 works because the remaining time is clamped to 0 once the cooldown is
  // over.
  return GetActiveSkill(unitId, skillId)->Active && GetNormalizedCooldown(unitId, skillId) == 0 &&
         GetIsEnoughMana(unitId, skillId);
}

const SkillStats& SkillsService::GetSkillStats(const UnitId& unitId, const Text& skillId) const {
  return GetSkill(unitId, skillId)->Stats;
}

std::vector<std::shared_ptr<SkillStats>> SkillsService::GetSkillsStats(const UnitId& unitId) const {
  std::vector<std::shared_ptr<SkillStats>> stats;
  // One pass per type puts active skills first and keeps the order of adding within each type.
  // Each pointer shares ownership of the whole skill, so the stats outlast its removal.
  for (SkillType type : {SkillType::Active, SkillType::Passive})
    for (const SkillPointer& skill : SkillsOf(unitId))
      if (skill->Config.Type == type) stats.emplace_back(skill, &skill->Stats);
  return stats;
}

std::vector<Text> SkillsService::GetActiveUnitSkills(const UnitId& unitId) const {
  std::vector<Text> skillIds;
  for (const SkillPointer& skill : SkillsOf(unitId))
    if (skill->Config.Type == SkillType::Active) skillIds.push_back(skill->Config.SkillId);
  return skillIds;
}

const Sprite* SkillsService::GetSkillIcon(const Text& skillId) {
  const std::string& path = GetConfig(skillId).IconPath;
  // Icons are keyed by the part after the last slash, so "a/b/Fire" looks for "Fire". Without a
  // slash, rfind returns npos, and adding 1 wraps to 0, which keeps the whole path. A missing icon
  // is stored as null, so the error isn't logged again.
  auto [icon, isMissing] = _icons.try_emplace(path.substr(path.rfind('/') + 1), nullptr);
  if (isMissing) Log::Error("Icon not found! {}", path);
  return icon->second;
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::SkillsService>;
