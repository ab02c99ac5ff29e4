#include "mercenaries/summon/MercenarySummonWindowController.h"

#include "core/container/Service.h"
#include "engine/base/AtEnd.h"
#include "engine/tasks/Completion.h"
#include "shared/data/Operations.h"
#include "shared/rules/Lookup.h"
#include "ui/sound/InterfaceSounds.h"

namespace Features::Mercenaries {

using Backend::Shared::Operations::BuyMercenaryOperation;
using Network::Shared::Configs::Mercenaries::SummonCurrencyPrice;
using UIBuilder::WidgetGroup;

MercenarySummonWindowController::MercenarySummonWindowController(
    Player::HeroFeatures& heroFeatures, UIBuilder::UIBuilderService& uiBuilderService,
    Network::IBackendService& backendService, const IReadOnlyMercenariesModel& mercenariesModel,
    const MercenaryService& mercenaryService, const MercenariesConfig& mercenariesConfig,
    const Items::ItemsService& itemsService, Currencies::CurrenciesService& currenciesService,
    const LocalizationService& localizationService)
    : _uiBuilderService(uiBuilderService),
      _backendService(backendService),
      _mercenariesModel(mercenariesModel),
      _mercenaryService(mercenaryService),
      _mercenariesConfig(mercenariesConfig),
      _itemsService(itemsService),
      _currenciesService(currenciesService),
      _localizationService(localizationService) {
  heroFeatures.Add(Player::HeroFeatures::WithObject::MercenarySummon, [this](const Text& id) { return Open(id); });
}

Task<bool> MercenarySummonWindowController::Open(Text interactableId) {
  if (interactableId != _mercenariesConfig.PortalInteractableId) co_return false;
  Completion closed;
  ShowWindow([&closed] { closed.Complete(); });
  AtEnd hide([this] {
    if (_window) _uiBuilderService.HideWindow(*_window);
  });
  co_await closed.Wait();
  co_return true;
}

std::vector<SummonCurrency> MercenarySummonWindowController::FindCurrencies() const {
  std::vector<SummonCurrency> currencies;
  for (const MercenaryConfig& mercenary : _mercenariesConfig.Data) {
    const Text& itemType = mercenary.PriceItemType;
    const auto* price = Backend::Shared::Services::Find(_mercenariesConfig.SummonCurrencyPrices,
                                                        &SummonCurrencyPrice::SummonCurrencyItemType, itemType);
    if (!price || std::ranges::count(currencies, itemType, &SummonCurrency::ItemType)) continue;
    currencies.push_back({itemType,
                          _itemsService.GetItemIcon(itemType),
                          &_currenciesService.GetCurrencyCountReactiveProperty(itemType),
                          {_itemsService.GetItemIcon(price->CurrencyItemType), std::to_string(price->Price)}});
  }
  return currencies;
}

void MercenarySummonWindowController::ShowWindow(std::function<void()> onClosed) {
  const MercenariesConfig& config = _mercenariesConfig;
  auto close = [this, onClosed = std::move(onClosed)] {
    _uiBuilderService.HideWindow(*_window);
    onClosed();
  };
  auto build = [this](const Text& id) { return _mercenaryService.BuildMercenaryPreview(id); };
  _window = _uiBuilderService.ShowWindow<MercenarySummonWindow>(
      "MercenariesSummonWindow",
      {.Model = _mercenariesModel,
       .Currencies = FindCurrencies(),
       .Title = Say(config.SummonWindowTitleLocalizationKey),
       .Tip = Say(config.SummonWindowTipLocalizationKey),
       .Summon = Say(config.SummonLocalizationKey),
       .OnClose = close,
       .Stats = {.SelectMercenary = Say(config.SelectMercenaryLocalizationKey),
                 .LevelShort = Say(config.LevelShortLocalizationKey)},
       .Preview = {"PortalPreview", build}},
      1,
      {.FullScreen = true,
       .Hides = {WidgetGroup::Belt, WidgetGroup::Mercenaries},
       .Shows = {WidgetGroup::Currencies},
       .Reports = Core::WindowType::MercenariesSummon});
  _window->SummonClicked.Subscribe(_subscriptions, this, &MercenarySummonWindowController::Summon);
}

void MercenarySummonWindowController::Summon(const Text& currencyItemType) {
  size_t before = _mercenariesModel.All().size();
  _backendService.ProcessSharedOperation(BuyMercenaryOperation{currencyItemType});
  if (_mercenariesModel.All().size() > before) Sounds::PlayInterfaceSound("Sounds/Summon");
}

}  // namespace Features::Mercenaries

template struct Core::Service<Features::Mercenaries::MercenarySummonWindowController>;
