#include "ui/dialogs/PurchaseButton.h"

#include "engine/scene/PartField.h"

namespace Features::UniversalAccept {

DESCRIBE(PurchaseButton)

void ShowPayable(Button& button, bool isPayable) {
  button.GetObject().Get<Image>().Tint = isPayable ? Color() : button.Looks.Disabled.Tint;
}

void ShowPayable(TextLabel& price, bool isPayable) { price.Tint = ParseColor(isPayable ? "#4a2408" : "#a01008"); }

void PurchaseButton::Setup(const SetupData& setupData) {
  UIControls::BindClick(*_button, _subscriptions, setupData.OnClick);
  _currencyIcon->Picture = setupData.Currency;
  _currencyIcon->GetObject().SetActive(setupData.Currency != nullptr);
  _price->Text = setupData.Price;
  if (_purchaseText) _purchaseText->Text = setupData.PurchaseText;
  _canPay = setupData.CanPay;
}

void PurchaseButton::Update() {
  bool isPayable = !_canPay || _canPay();
  ShowPayable(*_button, isPayable);
  ShowPayable(*_price, isPayable);
}

}  // namespace Features::UniversalAccept
