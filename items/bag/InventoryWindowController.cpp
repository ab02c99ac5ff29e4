/*
 * Gathers the data for the inventory window and ties its tabs to the content and the preview. The
 * constructor only adds the HUD button; each opening collects the title, the content, the tabs and
 * the hero's preview anew. While the window is open, a tapped tab goes through ShowUnit, which
 * switches the content and then the preview. Close undoes the registration made on opening, so the
 * two must stay paired.
 */
#include "items/bag/InventoryWindowController.h"

#include "core/container/Service.h"
#include "ui/settings/SettingsButtonWidget.h"

namespace Features::Items::Controllers {

using UIBuilder::WidgetGroup;

InventoryWindowController::InventoryWindowController(
    UIBuilder::UIBuilderService& uiBuilderService, InventoryContentController& inventoryContentController,
    const Units::UnitsService& unitsService, const Units::UnitLooksService& unitLooksService,
    const Player::HeroUnitSelectionService& heroUnitSelectionService, const MercenariesService& mercenariesService,
    const MercenariesConfig& mercenariesConfig, const ItemsService& itemsService,
    const LocalizationService& localizationService, const PlayerInventoryConfig& playerInventoryConfig)
    : _uiBuilderService(uiBuilderService),
      _inventoryContentController(inventoryContentController),
      _unitsService(unitsService),
      _unitLooksService(unitLooksService),
      _heroId(heroUnitSelectionService.SelectedHeroId()),
      _mercenariesService(mercenariesService),
      _mercenariesConfig(mercenariesConfig),
      _itemsService(itemsService),
      _localizationService(localizationService),
      _playerInventoryConfig(playerInventoryConfig) {
  // The button's handler captures this, so the controller must live as long as the button can be
  // pressed.
  uiBuilderService.BuildWidget<Settings::SettingsButtonWidget>(
      "InventoryButtonWidget", WidgetGroup::HUD, [this] { OpenInventoryWindow(); }, 2);
}

void InventoryWindowController::OpenInventoryWindow() {
  _inventoryWindow = _uiBuilderService.ShowWindow<Views::InventoryWindow>(
      "InventoryWindow",
      {.Title = _localizationService.Localize(_playerInventoryConfig.TitleLocalizationKey),
       .OnClose = [this] { Close(); },
       .Content = _inventoryContentController.GetInventoryContentSetupData(),
       .Units = MakeTabs(),
       .Preview = MakePreview(_heroId)},
      3,
      {.FullScreen = true,
       .Hides = {WidgetGroup::ActionSlots, WidgetGroup::Mercenaries},
       .Shows = {WidgetGroup::Currencies},
       .Reports = WindowType::Inventory});
  _inventoryWindow->UnitSelected().Subscribe(_subscriptions, this, &InventoryWindowController::ShowUnit);
  // Comes after ShowWindow because the content to register belongs to the window that call
  // returns.
  _inventoryContentController.RegisterInventoryContentViews(_inventoryWindow->Content(), Info::InfoLayout::LeftFullHD);
}

void InventoryWindowController::Close() {
  // The content is unregistered before the window is hidden, while it can still be reached through
  // the handle.
  _inventoryContentController.UnregisterInventoryContentViews(_inventoryWindow->Content());
  _uiBuilderService.HideWindow(*_inventoryWindow);
}

void InventoryWindowController::ShowUnit(const Units::UnitId& unitId) {
  _inventoryContentController.ShowUnit(_inventoryWindow->Content(), unitId);
  _inventoryWindow->Preview().Rebuild(MakePreview(unitId));
}

Views::InventoryUnitSelectionWidget::SetupData InventoryWindowController::MakeTabs() const {
  // The hero's tab has a fixed colour, while a mercenary's colour follows the rarity in his
  // config. The hero also goes first: the first tab starts selected, and the window opens with his
  // preview.
  const Color gold = ParseColor("#e8b84a");
  Views::InventoryUnitSelectionWidget::SetupData tabs{
      {_heroId, _unitsService.GetUnitTypeIcon(_unitsService.GetInfo(_heroId).UnitType), gold,
       _localizationService.Localize(_playerInventoryConfig.PlayersUnitLocalizationKey)}};
  for (const auto& member : _mercenariesService.Team()) {
    auto unit = _unitsService.TryGetUnit(member.Id);
    // A team member whose unit can't be found gets no tab.
    if (!unit) continue;
    using Network::Shared::Configs::Mercenaries::MercenaryConfig;
    // Each team member's type needs an entry in the config, because the rarity is read straight
    // from the result.
    auto config = std::ranges::find(_mercenariesConfig.Data, member.MercenaryType, &MercenaryConfig::Id);
    tabs.push_back({member.Id, _unitsService.GetUnitTypeIcon(unit->Data.UnitType),
                    _itemsService.GetRarityColors(config->Rarity).Base, std::to_string(member.Level)});
  }
  return tabs;
}

Views::CharacterPreviewWidget::SetupData InventoryWindowController::MakePreview(const Units::UnitId& unitId) const {
  // The looks and the equipment are tied to the same unit id, so the preview and the worn items
  // belong together.
  return {_unitLooksService, unitId, _inventoryContentController.GetEquipment(unitId)};
}

}  // namespace Features::Items::Controllers

template struct Core::Service<Features::Items::Controllers::InventoryWindowController>;
