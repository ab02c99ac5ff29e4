#pragma once
#include "items/currencies/CurrenciesService.h"
#include "mercenaries/summon/MercenarySummonWindow.h"
#include "ui/builder/UIBuilderService.h"
#include "units/interaction/HeroFeatures.h"

namespace Features::Mercenaries {

/// Opens the window of the summoning portal when the hero turns to it, and calls whom the player pays for.
class MercenarySummonWindowController {
public:
  MercenarySummonWindowController(Player::HeroFeatures& heroFeatures, UIBuilder::UIBuilderService& uiBuilderService,
                                  Network::IBackendService& backendService,
                                  const IReadOnlyMercenariesModel& mercenariesModel,
                                  const MercenaryService& mercenaryService, const MercenariesConfig& mercenariesConfig,
                                  const Items::ItemsService& itemsService,
                                  Currencies::CurrenciesService& currenciesService,
                                  const LocalizationService& localizationService);

  void ShowWindow(std::function<void()> onClosed);

private:
  Task<bool> Open(Text interactableId);
  void Summon(const Text& currencyItemType);
  /// Each thing that some mercenary answers to, if it has a price.
  std::vector<SummonCurrency> FindCurrencies() const;
  std::string Say(const Text& key) const { return _localizationService.Localize(key); }

  UIBuilder::UIBuilderService& _uiBuilderService;
  Network::IBackendService& _backendService;
  const IReadOnlyMercenariesModel& _mercenariesModel;
  const MercenaryService& _mercenaryService;
  const MercenariesConfig& _mercenariesConfig;
  const Items::ItemsService& _itemsService;
  Currencies::CurrenciesService& _currenciesService;
  const LocalizationService& _localizationService;
  Handle<MercenarySummonWindow> _window;
  Subscriptions _subscriptions;
};

}  // namespace Features::Mercenaries
