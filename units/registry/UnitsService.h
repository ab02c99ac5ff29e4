#pragma once
#include "core/resources/ResourcesService.h"
#include "shared/data/configs/StatsConfigs.h"
#include "shared/data/configs/UnitsConfigs.h"
#include "units/registry/IUnitController.h"
#include "units/registry/UnitReferenceContainer.h"
#include "units/stats/StatsContainer.h"
#include "units/stats/UnitRuntimeStats.h"

namespace Features::Units {

using Network::Shared::Configs::Units::UnitData;

/// References to the parts of one unit. They stay current while the unit is spawned, and can be read until the end of
/// the frame in which it despawns.
struct UnitInstance {
  const UnitId& Id;
  UnitReferenceContainer& View;
  const UnitData& Data;
  UnitStats& Stats;
  UnitRuntimeStats& RuntimeStats;

  Vector3 Position() const { return View.GetTransform().Position(); }
  bool IsAlive() const { return RuntimeStats.Alive().Value(); }
};

/// The units of the scene: the hero, his mercenaries, enemies, townsfolk. Everybody finds a unit here by its id.
///
/// A dead unit stays until somebody despawns it. The id may then be used again.
class UnitsService {
public:
  using UnitsConfig = Network::Shared::Configs::Units::UnitsConfig;
  using RuntimeStatsConfigs = Network::Shared::Configs::Stats::RuntimeStatsConfigs;
  using StatsConfig = Network::Shared::Configs::Stats::StatsConfig;

  UnitsService(const UnitsConfig& config, const ResourcesService& resourcesService,
               const RuntimeStatsConfigs& runtimeStatsConfigs, const StatsConfig& statsConfig);
  ~UnitsService();

  /// Raised when a unit is complete, except for its controller.
  Event<UnitId> OnUnitSpawned;
  /// Raised while the unit is still there.
  Event<UnitId> OnUnitDespawned;

  /// Spawns a unit. The rotation is in Euler angles. Throws, and changes nothing, when the type is unknown or the id is
  /// in use.
  void Spawn(const UnitId& unitId, const Text& unitType, Vector3 position, Vector3 rotation,
             const Text& aiType = nullptr);
  /// Removes a unit. Its model is deactivated at once and destroyed a frame later.
  void Despawn(const UnitId& unitId);

  /// The ids of the living and the dead, in the order of spawning. Where damage, deaths or spawns can happen in the
  /// loop, iterate over a copy, and check that each unit is still spawned and alive.
  const std::vector<UnitId>& Units() const { return _units; }
  bool GetUnitSpawned(const UnitId& unitId) const { return _spawned.contains(unitId); }

  /// The unit with this id, if any: for handlers of events about units that may have despawned.
  std::optional<UnitInstance> TryGetUnit(const UnitId& unitId) const;

  // Each throws when there is no such unit.
  UnitInstance GetUnitInstance(const UnitId& unitId) const;
  UnitReferenceContainer& GetUnitView(const UnitId& unitId) const;
  const UnitData& GetInfo(const UnitId& unitId) const;
  UnitStats& GetStats(const UnitId& unitId) const;
  UnitRuntimeStats& GetRuntimeStats(const UnitId& unitId) const;
  const Text& GetUnitAIType(const UnitId& unitId) const;
  IUnitController& GetUnitController(const UnitId& unitId) const;

  /// The unit that owns a view, or none.
  const UnitId& GetViewOwnerUnitId(const UnitReferenceContainer& view) const;
  /// The unit whose body a collider is, or none.
  const UnitId& GetBodyOwnerUnitId(const Collider& body) const;

  /// The controller is not owned: it must outlive the unit, or be replaced before it is destroyed. Null restores the
  /// DummyController.
  void SetUnitController(const UnitId& unitId, IUnitController* controller);

  const UnitData& GetUnitTypeInfo(const Text& unitType) const;
  const Sprite* GetUnitTypeIcon(const Text& unitType) const;
  /// The stats of a type without anything that a unit adds to them.
  const UnitStats& GetTypeStats(const Text& unitType) const;
  /// Stats as a new unit of this type would have them.
  std::unique_ptr<UnitStats> CreateUnitStats(const Text& unitType) const;

private:
  struct Unit;
  struct UnitType {
    UnitType(const UnitData& data, const std::map<StatId, float>& stats) : Data(data), Stats(stats) {}

    const UnitData& Data;
    UnitStats Stats;
  };

  Unit& Find(const UnitId& unitId) const;
  const UnitType& FindType(const Text& unitType) const;
  std::unique_ptr<UnitRuntimeStats> CreateRuntimeStats(const UnitStats& stats) const;

  const ResourcesService& _resourcesService;
  const RuntimeStatsConfigs& _runtimeStatsConfigs;
  const StatsConfig& _statsConfig;
  std::unordered_map<Text, UnitType> _types;
  std::map<std::string, const Sprite*> _icons;
  std::vector<UnitId> _units;
  std::unordered_map<UnitId, std::unique_ptr<Unit>> _spawned;
  std::unordered_map<const UnitReferenceContainer*, UnitId> _viewOwners;
};

}  // namespace Features::Units
