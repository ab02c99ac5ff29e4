/*
 * Connects an inventory window to the services behind it: it gathers the data for the widgets,
 * then registers the views for dragging, info cards and item use. Registering starts with the
 * hero's equipment, and ShowUnit can swap in another unit's while bag and belt stay registered.
 * Each registration needs its matching unregister call before the content goes away, because a
 * spawn handler keeps a reference to it.
 */
#include "items/bag/InventoryContentController.h"

#include "core/container/Service.h"
#include "shared/data/NetworkTypesExtensions.h"

namespace Features::Items::Controllers {

using Info::InfoLayout;

// The hero's id is read once, here, and later decides whose equipment GetEquipment returns. The
// drag wrappers for bag and belt are also made once, while the one for equipment is made anew for
// each shown unit.
InventoryContentController::InventoryContentController(
    PlayerInventoryService& playerInventoryService, const MercenariesService& mercenariesService,
    const DropController& dropController, DragNDrop::DragNDropController& dragNDropController,
    Info::ItemInfoController& itemInfoController, Use::ItemsUseController& itemsUseController,
    const BeltController& beltController, const ItemsService& itemsService, Units::StatsService& statsService,
    Units::UnitsService& unitsService, const Player::HeroUnitSelectionService& heroUnitSelectionService,
    const PlayerInventoryConfig& playerInventoryConfig, const LocalizationService& localizationService)
    : _playerInventoryService(playerInventoryService),
      _mercenariesService(mercenariesService),
      _dropController(dropController),
      _dragNDropController(dragNDropController),
      _itemInfoController(itemInfoController),
      _itemsUseController(itemsUseController),
      _beltController(beltController),
      _itemsService(itemsService),
      _statsService(statsService),
      _unitsService(unitsService),
      _heroId(heroUnitSelectionService.SelectedHeroId()),
      _playerInventoryConfig(playerInventoryConfig),
      _localizationService(localizationService),
      _bag(playerInventoryService.GridController()),
      _belt(playerInventoryService.BeltController()) {}

Views::InventoryContent::SetupData InventoryContentController::GetInventoryContentSetupData() {
  // The data is always the hero's, whichever unit was shown last; a mercenary appears only through
  // ShowUnit.
  return {.Inventory = {.Size = Network::AsEngineVector(_playerInventoryConfig.GridSize),
                        .Inventory = &_playerInventoryService.GridController(),
                        .ItemDataProvider = _itemsService},
          .Equipment = {GetEquipment(_heroId), _itemsService},
          .HeroStats = GetHeroStatsSetupData(_heroId),
          .Drop = _localizationService.Localize("inventory.drop")};
}

InventoryContentController::EquipmentInventoryController& InventoryContentController::GetEquipment(
    const Units::UnitId& unitId) const {
  // Any id other than the hero's is looked up among the mercenaries, so callers must pass one or
  // the other.
  return unitId == _heroId ? _playerInventoryService.EquipmentController()
                           : _mercenariesService.GetMercenaryInventory(unitId).EquipmentController();
}

Views::InventoryHeroStatsWidget::SetupData InventoryContentController::GetHeroStatsSetupData(
    const Units::UnitId& unitId) {
  Views::InventoryHeroStatsWidget::SetupData stats;
  // Rows follow the order of ViewedStats. The unit's stats are fetched on each call, so calling
  // again after a respawn picks up the new unit's.
  for (Units::StatId stat : _playerInventoryConfig.ViewedStats)
    stats.push_back(
        {_statsService.GetStatName(stat), _statsService.GetStatFormattedValue(stat, _unitsService.GetStats(unitId))});
  return stats;
}

void InventoryContentController::RegisterInventoryContentViews(Views::InventoryContent& content,
                                                               InfoLayout equipmentLayout) {
  // The belt belongs to BeltController and not to the content, but it takes part in dragging and
  // info cards only while a window is registered.
  Views::BeltWidget& belt = _beltController.Widget();
  _dragNDropController.RegisterInventory(content.Inventory(), _bag, _heroId);
  _dragNDropController.RegisterInventory(belt, _belt, _heroId);
  if (Views::DropView* drop = content.Drop()) _dragNDropController.RegisterInventory(*drop, _dropController, _heroId);
  // This covers dragging and the selected equipment; the info cards for the equipment view are
  // registered separately below.
  RegisterEquipment(content, _heroId);
  _itemInfoController.RegisterInventory(content.Inventory(), InfoLayout::CenterFullHD);
  _itemInfoController.RegisterInventory(content.Equipment(), equipmentLayout);
  _itemInfoController.RegisterInventory(belt, InfoLayout::CenterFullHD);
  // Only the bag is added for item use here, as BeltController has already registered the belt.
  _itemsUseController.RegisterInventory(content.Inventory());
}

void InventoryContentController::UnregisterInventoryContentViews(Views::InventoryContent& content) {
  Views::BeltWidget& belt = _beltController.Widget();
  _dragNDropController.UnregisterInventory(content.Inventory());
  _dragNDropController.UnregisterInventory(belt);
  if (Views::DropView* drop = content.Drop()) _dragNDropController.UnregisterInventory(*drop);
  _dragNDropController.UnregisterInventory(content.Equipment());
  _itemInfoController.UnregisterInventory(content.Inventory());
  _itemInfoController.UnregisterInventory(content.Equipment());
  _itemInfoController.UnregisterInventory(belt);
  // A mercenary may have been shown last, so the selected equipment goes back to the hero's.
  _itemInfoController.SetSelectedEquipment(GetEquipment(_heroId));
  // The spawn handler refers to the content, so it must end here; otherwise a later spawn would
  // rebuild the stats of a closed window.
  _shownUnit.End();
  _itemsUseController.UnregisterInventory(content.Inventory());
}

void InventoryContentController::ShowUnit(Views::InventoryContent& content, const Units::UnitId& unitId) {
  // The same view is about to be registered under another unit's id, so its old registration goes
  // first. Its info card registration stays, since the view itself does not change.
  _dragNDropController.UnregisterInventory(content.Equipment());
  RegisterEquipment(content, unitId);
  // The widgets are refilled only after the registrations point to the new unit. Passing the
  // hero's id brings the hero's equipment and stats back.
  content.Equipment().Rebuild({GetEquipment(unitId), _itemsService});
  content.HeroStats().Rebuild(GetHeroStatsSetupData(unitId));
}

void InventoryContentController::RegisterEquipment(Views::InventoryContent& content, const Units::UnitId& unitId) {
  const EquipmentInventoryController& equipment = GetEquipment(unitId);
  // emplace destroys the previous wrapper, so the equipment view must not be registered for
  // dragging at this point. ShowUnit unregisters it beforehand, and
  // UnregisterInventoryContentViews does so when the window closes.
  _equipment.emplace(equipment);
  _dragNDropController.RegisterInventory(content.Equipment(), *_equipment, unitId);
  _itemInfoController.SetSelectedEquipment(equipment);

  // A mercenary who is revived, or whose corpse is destroyed, gets a new unit with stats of its own.
  _shownUnit.End();
  // Ending the previous subscription first leaves one handler at most, for the unit now shown. The
  // id is captured by value because the caller's reference may not last, while the content is
  // captured by reference. Spawns of other units are ignored.
  _unitsService.OnUnitSpawned.Subscribe(_shownUnit, [this, &content, unitId](const Units::UnitId& spawned) {
    if (spawned == unitId) content.HeroStats().Rebuild(GetHeroStatsSetupData(unitId));
  });
}

}  // namespace Features::Items::Controllers

template struct Core::Service<Features::Items::Controllers::InventoryContentController>;
