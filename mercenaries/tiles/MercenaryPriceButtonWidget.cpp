#include "mercenaries/tiles/MercenaryPriceButtonWidget.h"

#include "core/helpers/AMath.h"
#include "engine/scene/PartField.h"
#include "ui/controls/Binding.h"
#include "ui/dialogs/PurchaseButton.h"

namespace Features::Mercenaries {

using Core::AMath;
using UniversalAccept::ShowPayable;

DESCRIBE(MercenaryPriceWidget)
DESCRIBE(MercenaryPriceButtonWidget)

void MercenaryPriceWidget::Set(const MercenaryPrice& price) {
  _icon->Picture = price.Currency;
  _amount->Text = AMath::FormatToShort(price.Amount);
}

void MercenaryPriceWidget::SetCost(const MercenaryPrice& price) {
  Set(price);
  if (!price.CanBePaid()) _amount->Text = fmt::format("{}/{}", AMath::FormatToShort(price.Owned), _amount->Text);
  ShowPayable(*_amount, price.CanBePaid());
}

void MercenaryPriceButtonWidget::Setup(const std::string& title, std::function<void()> onClick) {
  _title->Text = title;
  UIControls::BindClick(*_button, _subscriptions, std::move(onClick));
}

void MercenaryPriceButtonWidget::SetPrices(std::span<const MercenaryPrice> prices) {
  ShowPrices(prices, _prices);
  for (size_t i = 0; i < prices.size(); i++) _prices[i]->SetCost(prices[i]);
  ShowPayable(*_button, std::ranges::all_of(prices, &MercenaryPrice::CanBePaid));
}

void ShowPrices(std::span<const MercenaryPrice> prices, std::span<const Handle<MercenaryPriceWidget>> widgets) {
  for (size_t i = 0; i < widgets.size(); i++) {
    widgets[i]->GetObject().SetActive(i < prices.size());
    if (i < prices.size()) widgets[i]->Set(prices[i]);
  }
}

}  // namespace Features::Mercenaries
