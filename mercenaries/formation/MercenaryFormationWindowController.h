#pragma once
#include "core/context/HubParameters.h"
#include "mercenaries/formation/BuySlotWindow.h"
#include "mercenaries/formation/MercenaryFormationWindow.h"
#include "shared/rules/inventory/PlayerInventoryService.h"
#include "ui/builder/UIBuilderService.h"

namespace Features::Mercenaries {

/// Opens the formation, and does what the player asks for there.
class MercenaryFormationWindowController {
public:
  using PlayerInventoryService = Backend::Shared::Services::Inventory::PlayerInventoryService;

  MercenaryFormationWindowController(
      UIBuilder::UIBuilderService& uiBuilderService, Network::IBackendService& backendService,
      const IReadOnlyMercenariesModel& mercenariesModel, const IReadOnlyFractionsModel& fractionsModel,
      const MercenaryService& mercenaryService, const Player::HeroUnitSelectionService& heroUnitSelectionService,
      const Units::UnitLooksService& unitLooksService, PlayerInventoryService& playerInventoryService,
      const MercenariesConfig& mercenariesConfig, const Core::MercenaryFormationParameters& parameters,
      const Items::ItemsService& itemsService, const LocalizationService& localizationService,
      const Units::StatsService& statsService);

  void ShowWindow();
  void ShowBuySlotWindow();

private:
  void OnDragComplete(const Text& mercenaryId, const std::optional<int32_t>& slotIndex);
  std::vector<std::string> DescribePlaces() const;
  std::string Say(const Text& key) const { return _localizationService.Localize(key); }

  UIBuilder::UIBuilderService& _uiBuilderService;
  Network::IBackendService& _backendService;
  const IReadOnlyMercenariesModel& _mercenariesModel;
  const IReadOnlyFractionsModel& _fractionsModel;
  const MercenaryService& _mercenaryService;
  const Player::HeroUnitSelectionService& _heroUnitSelectionService;
  const Units::UnitLooksService& _unitLooksService;
  PlayerInventoryService& _playerInventoryService;
  const MercenariesConfig& _mercenariesConfig;
  const Core::MercenaryFormationParameters& _parameters;
  const Items::ItemsService& _itemsService;
  const LocalizationService& _localizationService;
  const Units::StatsService& _statsService;
  Handle<MercenaryFormationWindow> _window;
  Handle<BuySlotWindow> _slotWindow;
  Subscriptions _subscriptions;
};

}  // namespace Features::Mercenaries
