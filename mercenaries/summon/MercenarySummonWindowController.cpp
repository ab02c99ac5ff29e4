/*
 * Opens the summon window when the hero uses the configured portal, and turns its clicks into
 * purchases. ShowWindow stays suspended until the window closes, so Open gives its answer only
 * then. The items on offer are gathered from the mercenaries' configuration each time the window
 * opens. A purchase is sent as an operation, and its success is judged by whether the roster has
 * grown.
 */
#include "mercenaries/summon/MercenarySummonWindowController.h"

#include "core/container/Service.h"
#include "shared/data/Operations.h"
#include "ui/builder/WindowGuard.h"
#include "ui/notifications/NotificationsGuard.h"
#include "ui/sound/InterfaceSounds.h"

namespace Features::Mercenaries {

using Backend::Shared::Operations::BuyMercenaryOperation;

MercenarySummonWindowController::MercenarySummonWindowController(
    Player::HeroFeatures& heroFeatures, const MercenaryWindowKit& kit, Currencies::CurrenciesService& currenciesService,
    Notifications::NotificationsService& notificationsService)
    : _kit(kit), _currenciesService(currenciesService), _notificationsService(notificationsService) {
  heroFeatures.Add(Player::HeroFeatures::WithObject::MercenarySummon, [this](const Text& id) { return Open(id); });
}

// The id is taken by value so that it lives in the coroutine's frame. False means that another
// object was used and no window was opened.
Task<bool> MercenarySummonWindowController::Open(Text interactableId) {
  if (interactableId != _kit.Config.PortalInteractableId) co_return false;
  co_await ShowWindow();
  co_return true;
}

std::vector<SummonCurrencyModel> MercenarySummonWindowController::FindCurrencies() const {
  std::vector<SummonCurrencyModel> currencies;
  for (const MercenaryConfig& mercenary : _kit.Config.Data) {
    const Text& itemType = mercenary.PriceItemType;
    const auto price = MercenaryPrices(_kit.Config).Summon(itemType);
    // Several mercenaries can share one item, and it is listed once, at its first place: items A,
    // B, A give A, B. Items without a summon price are left out.
    if (!price || std::ranges::count(currencies, itemType, &SummonCurrencyModel::ItemType)) continue;
    std::vector<MercenaryPrice> shown;
    for (const auto& entry : *price)
      shown.push_back({_kit.ItemsService.GetItemIcon(entry.ItemType), std::to_string(entry.Count)});
    // The count is a pointer to the service's own property, so an open window follows the balance
    // as it changes.
    currencies.push_back({itemType, _kit.ItemsService.GetItemIcon(itemType),
                          &_currenciesService.GetCurrencyCountReactiveProperty(itemType), std::move(shown)});
  }
  return currencies;
}

Task<> MercenarySummonWindowController::ShowWindow() {
  const MercenariesConfig& config = _kit.Config;
  UIBuilder::WindowGuard guard(_kit.Builder);
  const MercenarySummonWindow::SetupData setupData{.Model = _kit.Model,
                                                   .Currencies = FindCurrencies(),
                                                   .Title = _kit.Say(config.SummonWindowTitleLocalizationKey),
                                                   .Tip = _kit.Say(config.SummonWindowTipLocalizationKey),
                                                   .Summon = _kit.Say(config.SummonLocalizationKey),
                                                   .OnClose = guard.CloseCallback(),
                                                   .Stats = _kit.Stats(),
                                                   .Preview = {"PortalPreview", _kit.Figures()}};
  auto& window = guard.Show<MercenarySummonWindow>("MercenariesSummonWindow", setupData, 1,
                                                   MercenaryWindowKit::Options(Core::WindowType::MercenariesSummon));
  // Locals are destroyed in reverse order, so the click subscription and this guard end before the
  // window guard does.
  Notifications::NotificationsGuard notifications(_notificationsService, window.NotificationsContainer());
  Subscriptions clicks;
  window.SummonClicked.Subscribe(clicks, this, &MercenarySummonWindowController::Summon);
  // The guards and subscriptions above live in this coroutine's frame. Returning without the wait
  // would end them at once.
  co_await guard.WaitForClose();
}

void MercenarySummonWindowController::Summon(const Text& currencyItemType) {
  // The sizes are compared because Request's result is not used here: 4 before and 5 after plays
  // the sound, while a refused purchase leaves 4 and stays silent. This relies on the model being
  // updated before Request returns.
  size_t before = _kit.Model.All().size();
  _kit.Request(BuyMercenaryOperation{currencyItemType});
  if (_kit.Model.All().size() > before) Sounds::PlayInterfaceSound("Sounds/Summon");
}

}  // namespace Features::Mercenaries

template struct Core::Service<Features::Mercenaries::MercenarySummonWindowController>;
