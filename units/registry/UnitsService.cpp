/*
 * Keeps the registry of spawned units and builds each one from its type. The constructor turns the
 * config into types with complete base stats; Spawn copies those stats, adds dependencies and
 * lower limits, derives the runtime stats, instantiates the model and only then registers the unit
 * and announces it. Lookups go by id through one map, while a second map leads from a view back to
 * its id. Despawn runs in the opposite direction: it announces first, then unregisters, and lets
 * the model and the unit's data go later, so that code still running in that frame can finish with
 * them.
 */
#include "units/registry/UnitsService.h"

#include "core/container/Service.h"
#include "engine/base/EnumNames.h"
#include "engine/scene/Template.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/Wait.h"

namespace Features::Units {

using Network::Shared::Configs::Stats::StatDependency;

// All that the service keeps for one spawned unit. It is held by pointer and never moved, because
// Controller may point at the unit's own Placeholder and UnitInstance hands out references to its
// members.
struct UnitsService::Unit {
  Unit(UnitId id, UnitReferenceContainer& view, const UnitData& data, Text aiType, std::unique_ptr<UnitStats> stats,
       std::unique_ptr<UnitRuntimeStats> runtimeStats)
      : Id(std::move(id)),
        View(view),
        Data(data),
        AIType(std::move(aiType)),
        Stats(std::move(stats)),
        RuntimeStats(std::move(runtimeStats)) {}

  const UnitId Id;
  // The view belongs to the scene. Despawn has it destroyed separately from this object.
  UnitReferenceContainer& View;
  const UnitData& Data;
  Text AIType;
  std::unique_ptr<UnitStats> Stats;
  // Declared after Stats and so destroyed before them: each runtime stat is built on one of those
  // stats.
  std::unique_ptr<UnitRuntimeStats> RuntimeStats;
  DummyController Placeholder;
  IUnitController* Controller = &Placeholder;
};

namespace {

/// A model is destroyed a frame after its unit, so that whatever ends with the unit can first pool its effects.
Task<> TakeAway(SceneObject& figure) {
  // Despawn has already deactivated the model, so it is not seen during this extra frame.
  co_await NextFrame();
  figure.Destroy();
}

}  // namespace

UnitsService::UnitsService(const UnitsConfig& config, const ResourcesService& resourcesService,
                           const RuntimeStatsConfigs& runtimeStatsConfigs, const StatsConfig& statsConfig)
    : _resourcesService(resourcesService),
      _runtimeStatsConfigs(runtimeStatsConfigs),
      _statsConfig(statsConfig),
      _icons(resourcesService.GetAtlasIconsCache("Textures/Icons/Units")) {
  for (const UnitData& data : config.Data) {
    std::map<StatId, float> values;  // a unit has every stat, if only as 0
    // Ids are counted up from 0 until one has no name, so the stats must be numbered without gaps:
    // a gap would end the loop early.
    for (size_t id = 0; !EnumName(StatId(id)).empty(); id++) values[StatId(id)] = 0;
    for (const auto& [id, value] : data.Stats) values[id] = value;
    // The type keeps a reference to its config entry, so the config must outlive this service.
    if (!_types.try_emplace(data.UnitType, data, values).second)
      throw std::invalid_argument(fmt::format("the unit type {} is described twice", data.UnitType));
  }
}

UnitsService::~UnitsService() = default;

void UnitsService::Spawn(const UnitId& unitId, const Text& unitType, Vector3 position, Vector3 rotation,
                         const Text& aiType) {
  // The checks and the building of stats come before Instantiate, so that a spawn that throws
  // there leaves neither a model in the scene nor an entry in the maps.
  const UnitData& data = FindType(unitType).Data;
  if (GetUnitSpawned(unitId)) throw std::invalid_argument(fmt::format("there is a unit {} already", unitId));
  auto* model = _resourcesService.LoadResource<UnitReferenceContainer>(data.Model.View());
  if (!model) throw std::invalid_argument(fmt::format("the unit type {} has no model {}", unitType, data.Model));
  std::unique_ptr<UnitStats> stats = CreateUnitStats(unitType);
  // Runtime stats take their starting values from the finished stats, so this must follow
  // CreateUnitStats.
  auto runtimeStats = CreateRuntimeStats(*stats);

  Quaternion turned = FromEuler(rotation);
  UnitReferenceContainer& view = Instantiate(*model, {position, turned});
  view.AnimatorProxy().SetFireEvents(true);
  if (!data.DefaultAnimatorPath.IsNoneOrEmpty())
    view.AnimatorProxy().SetAnimatorController(
        _resourcesService.LoadResource<AnimatorController>(data.DefaultAnimatorPath.View()));
  view.GetObject().SetName(unitId);
  view.Agent().Warp(position);
  view.GetTransform().SetRotation(turned);

  // All three tables are filled before the event is raised, so that handlers can look the unit up
  // by id, by view or in the list.
  _spawned.emplace(unitId,
                   std::make_unique<Unit>(unitId, view, data, aiType, std::move(stats), std::move(runtimeStats)));
  _viewOwners.emplace(&view, unitId);
  _units.push_back(unitId);
  OnUnitSpawned.Raise(unitId);
}

void UnitsService::Despawn(const UnitId& unitId) {
  // Called only for its exception: an unknown id must not reach the handlers of OnUnitDespawned.
  Find(unitId);
  UnitId id = unitId;  // the argument may refer to the entry that is erased
  OnUnitDespawned.Raise(id);
  // The unit is looked up only after the event, since handlers may have changed the map.
  auto spawned = _spawned.find(id);
  if (spawned == _spawned.end()) return;  // a handler has despawned it
  // The unit is taken out of the map before its entry is erased, because its view is still needed
  // below.
  std::unique_ptr<Unit> unit = std::move(spawned->second);
  _spawned.erase(spawned);
  _viewOwners.erase(&unit->View);
  std::erase(_units, id);
  unit->View.GetObject().SetActive(false);
  unit->View.TasksWhileAlive().Run(TakeAway(unit->View.GetObject()));
  Frame::Retire(std::move(unit));  // it may have despawned during an attack, or within its own death event
}

UnitsService::Unit& UnitsService::Find(const UnitId& unitId) const {
  auto found = _spawned.find(unitId);
  if (found == _spawned.end()) throw std::out_of_range(fmt::format("there is no unit {}", unitId));
  return *found->second;
}

const UnitsService::UnitType& UnitsService::FindType(const Text& unitType) const {
  auto found = _types.find(unitType);
  if (found == _types.end()) throw std::out_of_range(fmt::format("there is no unit type {}", unitType));
  return found->second;
}

std::optional<UnitInstance> UnitsService::TryGetUnit(const UnitId& unitId) const {
  if (!GetUnitSpawned(unitId)) return {};
  return GetUnitInstance(unitId);
}

UnitInstance UnitsService::GetUnitInstance(const UnitId& unitId) const {
  Unit& unit = Find(unitId);
  return {unit.Id, unit.View, unit.Data, *unit.Stats, *unit.RuntimeStats};
}

UnitReferenceContainer& UnitsService::GetUnitView(const UnitId& unitId) const { return Find(unitId).View; }
const UnitData& UnitsService::GetInfo(const UnitId& unitId) const { return Find(unitId).Data; }
UnitStats& UnitsService::GetStats(const UnitId& unitId) const { return *Find(unitId).Stats; }
UnitRuntimeStats& UnitsService::GetRuntimeStats(const UnitId& unitId) const { return *Find(unitId).RuntimeStats; }
const Text& UnitsService::GetUnitAIType(const UnitId& unitId) const { return Find(unitId).AIType; }
IUnitController& UnitsService::GetUnitController(const UnitId& unitId) const { return *Find(unitId).Controller; }

const UnitId& UnitsService::GetViewOwnerUnitId(const UnitReferenceContainer& view) const {
  // The result is a reference, so the empty id has to be an object that outlives the call.
  static const UnitId None;
  auto owner = _viewOwners.find(&view);
  return owner == _viewOwners.end() ? None : owner->second;
}

const UnitId& UnitsService::GetBodyOwnerUnitId(const Collider& body) const {
  static const UnitId None;
  // A collider without a view gives none, and so does the body of a unit that has just despawned,
  // whose model exists for one more frame but has no owner.
  const auto* view = body.GetObject().Find<UnitReferenceContainer>();
  return view ? GetViewOwnerUnitId(*view) : None;
}

void UnitsService::SetUnitController(const UnitId& unitId, IUnitController* controller) {
  Unit& unit = Find(unitId);
  // Controller is never null, which lets GetUnitController dereference it without a check.
  unit.Controller = controller ? controller : &unit.Placeholder;
}

const UnitData& UnitsService::GetUnitTypeInfo(const Text& unitType) const { return FindType(unitType).Data; }
const UnitStats& UnitsService::GetTypeStats(const Text& unitType) const { return FindType(unitType).Stats; }

const Sprite* UnitsService::GetUnitTypeIcon(const Text& unitType) const {
  const std::string& path = FindType(unitType).Data.Icon;
  // Icons are keyed by the last part of the path: "Units/Wolf" is looked up as "Wolf". Without a
  // slash, rfind gives npos, adding 1 wraps it to 0, and the whole path is the key.
  auto icon = _icons.find(path.substr(path.rfind('/') + 1));
  if (icon != _icons.end()) return icon->second;
  Log::Error("Icon not found! {}", path);
  return nullptr;
}

std::unique_ptr<UnitStats> UnitsService::CreateUnitStats(const Text& unitType) const {
  constexpr float LeastMoveSpeed = 0.5f, LeastAttackSpeed = 0.25f;  // whatever slows a unit
  // A copy, so that the modificators added below stay off the type's own stats, which GetTypeStats
  // returns.
  auto stats = std::make_unique<UnitStats>(FindType(unitType).Stats);
  for (const StatDependency& dependency : _statsConfig.Data)
    for (const auto& dependent : dependency.DependentStats) {
      if (dependent.ModificationType != ModificationType::Absolute)
        throw std::invalid_argument(fmt::format("{} not supported", EnumName(dependent.ModificationType)));
      // The modificator gets the source stat from this same copy, not from the type, so it depends
      // on the unit's own value.
      stats->AddModificator(dependent.StatId,
                            std::make_shared<BaseStatModificator>((*stats)[dependency.StatId], dependency.StatId,
                                                                  dependent.ModificationAmount));
    }
  stats->AddModificator(StatId::MoveSpeed, std::make_shared<MinValueStatModificator>(LeastMoveSpeed));
  stats->AddModificator(StatId::AttackSpeed, std::make_shared<MinValueStatModificator>(LeastAttackSpeed));
  return stats;
}

std::unique_ptr<UnitRuntimeStats> UnitsService::CreateRuntimeStats(const UnitStats& stats) const {
  UnitRuntimeStats::Stats values;
  for (const auto& config : _runtimeStatsConfigs.Data) {
    const IReadOnlyReactiveStat& most = stats[config.ReferenceStatId];
    // A runtime stat starts at the present value of its reference stat: if that is 120, it starts
    // at 120. It is also given the stat itself, not just the number.
    if (!values.emplace(config.RuntimeStatId, std::make_unique<RuntimeStat>(most.Value(), most)).second)
      throw std::invalid_argument(fmt::format("{} is bounded twice", EnumName(config.RuntimeStatId)));
  }
  return std::make_unique<UnitRuntimeStats>(std::move(values));
}

}  // namespace Features::Units

template struct Core::Service<Features::Units::UnitsService>;
