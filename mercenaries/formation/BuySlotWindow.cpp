/*
 * Puts the title, the price and the callbacks into the controls. The price reaches the button as
 * plain digits, so 1500 becomes "1500".
 */
#include "mercenaries/formation/BuySlotWindow.h"

#include "engine/scene/PartField.h"

namespace Features::Mercenaries {

DESCRIBE(BuySlotWindow)

void BuySlotWindow::Setup(const SetupData& setupData, Canvas&) {
  _title->Text = setupData.Title;
  _buyButton->Setup(
      {.OnClick = setupData.OnBuy, .Currency = setupData.PriceIcon, .Price = std::to_string(setupData.PriceCount)});
  UIControls::BindClick(*_closeButton, _subscriptions, setupData.OnClose);
}

}  // namespace Features::Mercenaries
