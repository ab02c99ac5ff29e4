/*
 * Declares the controller that joins the services behind the inventory window to a single window
 * handle. OpenInventoryWindow fills the handle, and Close and ShowUnit work through it, so both
 * need an earlier opening. The two Make methods change nothing and turn service data into setup
 * data for the tabs and the preview.
 */
#pragma once
#include "items/bag/InventoryContentController.h"
#include "items/bag/InventoryWindow.h"
#include "units/hero/Party.h"

namespace Features::Items::Controllers {

/// Opens the inventory window from its HUD button.
class InventoryWindowController {
public:
  using PlayerInventoryConfig = Network::Shared::Configs::Inventory::PlayerInventoryConfig;
  using MercenariesConfig = Network::Shared::Configs::Mercenaries::MercenariesConfig;
  using MercenariesService = Backend::Shared::Services::Mercenaries::MercenariesService;

  InventoryWindowController(UIBuilder::UIBuilderService& uiBuilderService,
                            InventoryContentController& inventoryContentController,
                            const Units::UnitsService& unitsService, const Units::UnitLooksService& unitLooksService,
                            const Player::HeroUnitSelectionService& heroUnitSelectionService,
                            const MercenariesService& mercenariesService, const MercenariesConfig& mercenariesConfig,
                            const ItemsService& itemsService, const LocalizationService& localizationService,
                            const PlayerInventoryConfig& playerInventoryConfig);

  void OpenInventoryWindow();

private:
  void Close();
  void ShowUnit(const Units::UnitId& unitId);
  Views::InventoryUnitSelectionWidget::SetupData MakeTabs() const;
  Views::CharacterPreviewWidget::SetupData MakePreview(const Units::UnitId& unitId) const;

  // The services and configs are held by reference and must outlive this controller.
  UIBuilder::UIBuilderService& _uiBuilderService;
  InventoryContentController& _inventoryContentController;
  const Units::UnitsService& _unitsService;
  const Units::UnitLooksService& _unitLooksService;
  // Read once at construction, so a hero selected later does not change whose inventory window
  // this is.
  const Units::UnitId _heroId;
  const MercenariesService& _mercenariesService;
  const MercenariesConfig& _mercenariesConfig;
  const ItemsService& _itemsService;
  const LocalizationService& _localizationService;
  const PlayerInventoryConfig& _playerInventoryConfig;
  // Refers to the window from the latest opening; each new opening overwrites it.
  Handle<Views::InventoryWindow> _inventoryWindow;
  Subscriptions _subscriptions;
};

}  // namespace Features::Items::Controllers
