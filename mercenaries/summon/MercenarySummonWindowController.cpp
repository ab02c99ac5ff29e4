#include "mercenaries/summon/MercenarySummonWindowController.h"

#include "core/container/Service.h"
#include "engine/base/AtEnd.h"
#include "engine/tasks/Completion.h"
#include "shared/data/Operations.h"
#include "ui/sound/InterfaceSounds.h"

namespace Features::Mercenaries {

using Backend::Shared::Operations::BuyMercenaryOperation;

MercenarySummonWindowController::MercenarySummonWindowController(Player::HeroFeatures& heroFeatures,
                                                                 const MercenaryWindowKit& kit,
                                                                 Currencies::CurrenciesService& currenciesService)
    : _kit(kit), _currenciesService(currenciesService) {
  heroFeatures.Add(Player::HeroFeatures::WithObject::MercenarySummon, [this](const Text& id) { return Open(id); });
}

Task<bool> MercenarySummonWindowController::Open(Text interactableId) {
  if (interactableId != _kit.Config.PortalInteractableId) co_return false;
  Completion closed;
  ShowWindow([&closed] { closed.Complete(); });
  AtEnd hide([this] { _kit.Hide(_window); });
  co_await closed.Wait();
  co_return true;
}

std::vector<SummonCurrency> MercenarySummonWindowController::FindCurrencies() const {
  std::vector<SummonCurrency> currencies;
  for (const MercenaryConfig& mercenary : _kit.Config.Data) {
    const Text& itemType = mercenary.PriceItemType;
    const auto price = MercenaryPrices(_kit.Config).Summon(itemType);
    if (!price || std::ranges::count(currencies, itemType, &SummonCurrency::ItemType)) continue;
    std::vector<MercenaryPrice> shown;
    for (const auto& entry : *price)
      shown.push_back({_kit.ItemsService.GetItemIcon(entry.ItemType), std::to_string(entry.Count)});
    currencies.push_back({itemType, _kit.ItemsService.GetItemIcon(itemType),
                          &_currenciesService.GetCurrencyCountReactiveProperty(itemType), std::move(shown)});
  }
  return currencies;
}

void MercenarySummonWindowController::ShowWindow(std::function<void()> onClosed) {
  const MercenariesConfig& config = _kit.Config;
  auto close = [this, onClosed = std::move(onClosed)] {
    _kit.Hide(_window);
    onClosed();
  };
  auto& window = _kit.Show<MercenarySummonWindow>({.Model = _kit.Model,
                                                   .Currencies = FindCurrencies(),
                                                   .Title = _kit.Say(config.SummonWindowTitleLocalizationKey),
                                                   .Tip = _kit.Say(config.SummonWindowTipLocalizationKey),
                                                   .Summon = _kit.Say(config.SummonLocalizationKey),
                                                   .OnClose = close,
                                                   .Stats = _kit.Stats(),
                                                   .Preview = {"PortalPreview", _kit.Figures()}},
                                                  "MercenariesSummonWindow", 1, Core::WindowType::MercenariesSummon);
  _window = window;
  window.SummonClicked.Subscribe(_subscriptions, this, &MercenarySummonWindowController::Summon);
}

void MercenarySummonWindowController::Summon(const Text& currencyItemType) {
  size_t before = _kit.Model.All().size();
  _kit.Request(BuyMercenaryOperation{currencyItemType});
  if (_kit.Model.All().size() > before) Sounds::PlayInterfaceSound("Sounds/Summon");
}

}  // namespace Features::Mercenaries

template struct Core::Service<Features::Mercenaries::MercenarySummonWindowController>;
