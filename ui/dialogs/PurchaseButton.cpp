/*
 * Puts a price, its currency icon and a click handler on a button; the purchase text is set only
 * if there is a label for it.
 */
#include "ui/dialogs/PurchaseButton.h"

#include "engine/scene/PartField.h"

namespace Features::UniversalAccept {

DESCRIBE(PurchaseButton)

void PurchaseButton::Setup(const SetupData& setupData) {
  UIControls::BindClick(*_button, _subscriptions, setupData.OnClick);
  _currencyIcon->Picture = setupData.Currency;
  _currencyIcon->GetObject().SetActive(setupData.Currency != nullptr);
  _price->Text = setupData.Price;
  if (_purchaseText) _purchaseText->Text = setupData.PurchaseText;
}

}  // namespace Features::UniversalAccept
