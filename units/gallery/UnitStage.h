#pragma once
#include "core/resources/ConfigurationService.h"
#include "core/resources/JsonSerializationService.h"
#include "shared/data/Components.h"
#include "shared/data/configs/MercenariesConfigs.h"
#include "units/looks/UnitLooksService.h"

namespace Features::Units {

/// An item that a unit wears or holds in a gallery view.
struct Piece {
  EquipmentType Slot;
  const char* Model;
  AttachPoint Hand = AttachPoint::HandRight;
  const char* Animator = nullptr;
};

/// Sets of clothes and weapons: bare, with sword and shield, with a bow, with a great axe, with a staff.
extern const std::vector<std::vector<Piece>> Outfits;

/// The services that spawn units, for gallery views.
class UnitStage : public Component {
public:
  const UnitsService::UnitsConfig& Types() const { return _unitsConfig; }

  /// Spawns a unit as the game does. Without an outfit, a mercenary holds his starting weapons.
  UnitReferenceContainer& Add(const UnitData& data, Vector3 position, const std::vector<Piece>& outfit);
  /// Adds a preview model, as windows show it.
  void AddPreview(const UnitData& data, Vector3 position, const std::vector<Piece>& outfit);

private:
  using ItemsConfig = Network::Shared::Configs::Items::ItemsConfig;
  using MercenariesConfig = Network::Shared::Configs::Mercenaries::MercenariesConfig;

  static std::vector<ItemInstance> Make(const std::vector<Piece>& outfit);
  std::vector<ItemInstance> MakeStartItems(const Text& unitType) const;

  JsonSerializationService _json;
  ConfigurationService _configurations{_json};
  const UnitsService::UnitsConfig _unitsConfig = _configurations.LoadConfig<UnitsService::UnitsConfig>("UnitsConfig");
  const UnitsService::StatsConfig _statsConfig = _configurations.LoadConfig<UnitsService::StatsConfig>("StatsConfig");
  const UnitsService::RuntimeStatsConfigs _runtimeStatsConfigs =
      _configurations.LoadConfig<UnitsService::RuntimeStatsConfigs>("RuntimeStatsConfigs");
  const ItemsConfig _itemsConfig = _configurations.LoadConfig<ItemsConfig>("ItemsConfig");
  const MercenariesConfig _mercenariesConfig = _configurations.LoadConfig<MercenariesConfig>("MercenariesConfig");
  ResourcesService _resources;
  UnitsService _registry{_unitsConfig, _resources, _runtimeStatsConfigs, _statsConfig};
  UnitLooksService _looks{_registry, _resources};
};

}  // namespace Features::Units
