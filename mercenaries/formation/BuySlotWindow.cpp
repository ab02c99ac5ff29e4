#include "mercenaries/formation/BuySlotWindow.h"

#include "engine/scene/PartField.h"

namespace Features::Mercenaries {

DESCRIBE(BuySlotWindow)

void BuySlotWindow::Setup(const SetupData& setupData, Canvas&) {
  _title->Text = setupData.Title;
  _buyButton->Setup({setupData.OnBuy, setupData.PriceIcon, std::to_string(setupData.PriceCount)});
  UIControls::BindClick(*_closeButton, _subscriptions, setupData.OnClose);
}

}  // namespace Features::Mercenaries
