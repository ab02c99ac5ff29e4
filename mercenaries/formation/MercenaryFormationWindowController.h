/*
 * Links the formation window to the services behind it and keeps handles to the two windows it can
 * open. ShowWindow subscribes the handlers for drops and for buying a slot, while
 * ShowBuySlotWindow can also be called directly.
 */
#pragma once
#include "core/context/HubParameters.h"
#include "mercenaries/formation/BuySlotWindow.h"
#include "mercenaries/formation/MercenaryFormationWindow.h"
#include "mercenaries/tiles/MercenaryWindowKit.h"
#include "shared/rules/inventory/PlayerInventoryService.h"

namespace Features::Mercenaries {

/// Opens the formation window and handles its requests.
class MercenaryFormationWindowController {
public:
  using PlayerInventoryService = Backend::Shared::Services::Inventory::PlayerInventoryService;

  MercenaryFormationWindowController(const MercenaryWindowKit& kit, UIBuilder::UIBuilderService& uiBuilderService,
                                     const IReadOnlyFractionsModel& fractionsModel,
                                     const Player::HeroUnitSelectionService& heroUnitSelectionService,
                                     const Units::UnitLooksService& unitLooksService,
                                     PlayerInventoryService& playerInventoryService,
                                     const Core::MercenaryFormationParameters& parameters,
                                     const Units::StatsService& statsService);

  void ShowWindow();
  void ShowBuySlotWindow();

private:
  // Without a slotIndex, the mercenary was dropped outside the slots.
  void OnDragComplete(const Text& mercenaryId, const std::optional<int32_t>& slotIndex);
  // Holds PlacesCount texts, indexed by slot.
  std::vector<std::string> DescribePlaces() const;

  // This and the references below aren't owned, so their objects must outlive the controller.
  const MercenaryWindowKit& _kit;
  UIBuilder::UIBuilderService& _uiBuilderService;
  const IReadOnlyFractionsModel& _fractionsModel;
  const Player::HeroUnitSelectionService& _heroUnitSelectionService;
  const Units::UnitLooksService& _unitLooksService;
  PlayerInventoryService& _playerInventoryService;
  const Core::MercenaryFormationParameters& _parameters;
  const Units::StatsService& _statsService;
  Handle<MercenaryFormationWindow> _window;
  Handle<BuySlotWindow> _slotWindow;
  // Declared last and therefore destroyed first, before the fields that the subscribed handlers
  // use.
  Subscriptions _subscriptions;
};

}  // namespace Features::Mercenaries
