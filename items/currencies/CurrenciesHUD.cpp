/*
 * Creates one widget per currency under a common root and binds its text to the currency's count.
 */
#include "items/currencies/CurrenciesHUD.h"

#include "core/reactive/Follow.h"
#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"

namespace Features::Currencies {

DESCRIBE(CurrencyWidget)
DESCRIBE(CurrenciesHUD)

void CurrenciesHUD::Setup(const SetupData& currencies) {
  for (const CurrencySetupData& currency : currencies) {
    CurrencyWidget& widget = Instantiate(*_currencyWidgetPrefab, *_currenciesRoot);
    widget.Icon().Picture = currency.Icon;
    // The handler keeps a reference to the widget, so the widget must live as long as
    // _subscriptions.
    Follow(currency.Count, _subscriptions, [&widget](const std::string& count) { widget.Value().Text = count; });
  }
}

}  // namespace Features::Currencies
