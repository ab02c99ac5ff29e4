/*
 * Shows prices in a fixed row of price widgets, either those of a button or those passed to
 * ShowPrices.
 */
#include "mercenaries/tiles/MercenaryPriceButtonWidget.h"

#include "engine/scene/PartField.h"
#include "ui/controls/Binding.h"

namespace Features::Mercenaries {

DESCRIBE(MercenaryPriceWidget)
DESCRIBE(MercenaryPriceButtonWidget)

void MercenaryPriceWidget::Set(const MercenaryPrice& price) {
  _icon->Picture = price.Currency;
  _amount->Text = price.Amount;
}

void MercenaryPriceButtonWidget::Setup(const std::string& title, std::function<void()> onClick) {
  _title->Text = title;
  UIControls::BindClick(*_button, _subscriptions, std::move(onClick));
}

void MercenaryPriceButtonWidget::SetPrices(std::span<const MercenaryPrice> prices) { ShowPrices(prices, _prices); }

void ShowPrices(std::span<const MercenaryPrice> prices, std::span<const Handle<MercenaryPriceWidget>> widgets) {
  // The loop runs over the widgets, so one price and two widgets fill the first and hide the
  // second. Prices beyond the last widget are not shown.
  for (size_t i = 0; i < widgets.size(); i++) {
    widgets[i]->GetObject().SetActive(i < prices.size());
    if (i < prices.size()) widgets[i]->Set(prices[i]);
  }
}

}  // namespace Features::Mercenaries
