/*
 * A purchase prompt without logic of its own: the owner supplies the text and the price, and
 * decides in the callbacks what a click does.
 */
#pragma once
#include "ui/builder/WindowBase.h"
#include "ui/dialogs/PurchaseButton.h"

namespace Features::Mercenaries {

/// Asks whether the player wants to buy another team slot.
class BuySlotWindow : public UIBuilder::WindowBase {
public:
  struct SetupData {
    std::string Title;
    const Sprite* PriceIcon;
    int32_t PriceCount;
    // The window does not close itself after this call; that is up to the callback.
    std::function<void()> OnBuy;
    std::function<void()> OnClose;
  };
  void Setup(const SetupData& setupData, Canvas& canvas);

  RECORD(_title, _buyButton, _closeButton)

private:
  Handle<TextLabel> _title;
  Handle<UniversalAccept::PurchaseButton> _buyButton;
  Handle<Button> _closeButton;
  Subscriptions _subscriptions;
};

}  // namespace Features::Mercenaries
