#pragma once
#include "items/bag/BeltController.h"
#include "items/bag/InventoryContent.h"
#include "items/cards/ItemInfoController.h"
#include "items/drag/DragNDropController.h"
#include "items/drag/InventoryController.h"
#include "items/ground/DropController.h"
#include "shared/rules/mercenaries/MercenariesService.h"

namespace Features::Items::Controllers {

/// Supplies the data of an InventoryContent, and registers its views for dragging, item use and info cards while its
/// window is open.
class InventoryContentController {
public:
  using PlayerInventoryConfig = Network::Shared::Configs::Inventory::PlayerInventoryConfig;
  using PlayerInventoryService = Backend::Shared::Services::Inventory::PlayerInventoryService;
  using MercenariesService = Backend::Shared::Services::Mercenaries::MercenariesService;
  using EquipmentInventoryController = Backend::Shared::Services::Inventory::Controllers::EquipmentInventoryController;

  InventoryContentController(PlayerInventoryService& playerInventoryService,
                             const MercenariesService& mercenariesService, const DropController& dropController,
                             DragNDrop::DragNDropController& dragNDropController,
                             Info::ItemInfoController& itemInfoController, Use::ItemsUseController& itemsUseController,
                             const BeltController& beltController, const ItemsService& itemsService,
                             Units::StatsService& statsService, Units::UnitsService& unitsService,
                             const Player::HeroUnitSelectionService& heroUnitSelectionService,
                             const PlayerInventoryConfig& playerInventoryConfig,
                             const LocalizationService& localizationService);

  Views::InventoryContent::SetupData GetInventoryContentSetupData();

  /// `equipmentLayout` is where the info cards of equipped items appear.
  void RegisterInventoryContentViews(Views::InventoryContent& content, Info::InfoLayout equipmentLayout);
  void UnregisterInventoryContentViews(Views::InventoryContent& content);

  /// The equipment and the stats become those of a mercenary, or the hero's again. The bag and the belt stay.
  void ShowUnit(Views::InventoryContent& content, const Units::UnitId& unitId);

  /// What the hero or a mercenary wears.
  EquipmentInventoryController& GetEquipment(const Units::UnitId& unitId) const;

private:
  Views::InventoryHeroStatsWidget::SetupData GetHeroStatsSetupData(const Units::UnitId& unitId);
  void RegisterEquipment(Views::InventoryContent& content, const Units::UnitId& unitId);

  PlayerInventoryService& _playerInventoryService;
  const MercenariesService& _mercenariesService;
  const DropController& _dropController;
  DragNDrop::DragNDropController& _dragNDropController;
  Info::ItemInfoController& _itemInfoController;
  Use::ItemsUseController& _itemsUseController;
  const BeltController& _beltController;
  const ItemsService& _itemsService;
  Units::StatsService& _statsService;
  Units::UnitsService& _unitsService;
  const Units::UnitId _heroId;
  const PlayerInventoryConfig& _playerInventoryConfig;
  const LocalizationService& _localizationService;

  const InventoryController _bag;
  const InventoryController _belt;
  std::optional<InventoryController> _equipment;  // of the unit that is shown
  Subscriptions _shownUnit;
};

}  // namespace Features::Items::Controllers
