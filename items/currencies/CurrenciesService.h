#pragma once
#include "items/currencies/CurrenciesHUD.h"
#include "items/ItemsService.h"
#include "shared/rules/inventory/PlayerInventoryService.h"
#include "ui/builder/UIBuilderService.h"

namespace Features::Currencies {

/// Tells how much the player has of a currency, or of any other type of item. The three that he trades with are shown
/// while a window asks for the widget group Currencies.
class CurrenciesService {
public:
  using PlayerInventoryService = Backend::Shared::Services::Inventory::PlayerInventoryService;

  CurrenciesService(UIBuilder::UIBuilderService& uiBuilderService, PlayerInventoryService& playerInventoryService,
                    const Items::ItemsService& itemsService);

  /// The amount as a text, "1.5K", which follows the inventory.
  const IReadOnlyReactiveValue<std::string>& GetCurrencyCountReactiveProperty(const Text& itemType);

private:
  std::string GetFormattedCount(const Text& itemType) const;
  void Refresh(const Text& itemType, int64_t count);

  const PlayerInventoryService& _playerInventoryService;
  std::map<Text, ReactiveValue<std::string>> _countProperties;
  Subscriptions _subscriptions;
};

}  // namespace Features::Currencies
