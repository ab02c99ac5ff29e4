#pragma once
#include "engine/ui/graphics/TextLabel.h"
#include "ui/controls/Binding.h"

namespace Features::UniversalAccept {

/// A button that shows what it costs. The rules decide whether the player can pay.
class PurchaseButton : public Component {
public:
  struct SetupData {
    std::function<void()> OnClick;
    const Sprite* Currency = nullptr;  // null: only the price text is shown
    std::string Price;
    std::string PurchaseText = {};
  };

  void Setup(const SetupData& setupData);

  bool IsInteractable() const { return _button->Interactable; }
  void SetInteractable(bool isInteractable) { _button->Interactable = isInteractable; }

  RECORD(_button, _currencyIcon, _price, _purchaseText)

private:
  Handle<Button> _button;
  Handle<Image> _currencyIcon;
  Handle<TextLabel> _price;
  Optional<Handle<TextLabel>> _purchaseText;
  Subscriptions _subscriptions;
};

}  // namespace Features::UniversalAccept
