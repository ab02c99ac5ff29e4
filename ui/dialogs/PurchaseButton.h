#pragma once
#include "engine/ui/graphics/TextLabel.h"
#include "ui/controls/Binding.h"

namespace Features::UniversalAccept {

/// Makes a button dull that the player can't pay, and the price red that is too high.
void ShowPayable(Button& button, bool isPayable);
void ShowPayable(TextLabel& price, bool isPayable);

/// A button that shows what it costs.
class PurchaseButton : public Component {
public:
  struct SetupData {
    std::function<void()> OnClick;
    const Sprite* Currency = nullptr;  // none: the price says it all
    std::string Price;
    std::string PurchaseText = {};
    std::function<bool()> CanPay = {};  // asked while the button is shown; without it he always can
  };

  void Setup(const SetupData& setupData);

  bool IsInteractable() const { return _button->Interactable; }
  void SetInteractable(bool isInteractable) { _button->Interactable = isInteractable; }

  RECORD(_button, _currencyIcon, _price, _purchaseText)

protected:
  void Update() override;

private:
  Handle<Button> _button;
  Handle<Image> _currencyIcon;
  Handle<TextLabel> _price;
  Optional<Handle<TextLabel>> _purchaseText;
  std::function<bool()> _canPay;
  Subscriptions _subscriptions;
};

}  // namespace Features::UniversalAccept
