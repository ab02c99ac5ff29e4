#pragma once
#include "items/currencies/CurrenciesHUD.h"
#include "items/ItemsService.h"
#include "shared/rules/inventory/PlayerInventoryService.h"
#include "ui/builder/UIBuilderService.h"

namespace Features::Currencies {

/// Provides the player's amount of a currency, or of any other item type. The three currencies are shown while a window
/// asks for the widget group Currencies.
class CurrenciesService {
public:
  using PlayerInventoryService = Backend::Shared::Services::Inventory::PlayerInventoryService;

  CurrenciesService(UIBuilder::UIBuilderService& uiBuilderService, PlayerInventoryService& playerInventoryService,
                    const Items::ItemsService& itemsService);

  /// The formatted amount, such as "1.5K", updated whenever the inventory changes.
  const IReadOnlyReactiveValue<std::string>& GetCurrencyCountReactiveProperty(const Text& itemType);

private:
  std::string GetFormattedCount(const Text& itemType) const;
  void Refresh(const Text& itemType, int64_t count);

  const PlayerInventoryService& _playerInventoryService;
  std::map<Text, ReactiveValue<std::string>> _countProperties;
  Subscriptions _subscriptions;
};

}  // namespace Features::Currencies
