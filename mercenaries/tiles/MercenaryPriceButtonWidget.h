#pragma once
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/TextLabel.h"
#include "mercenaries/roster/MercenaryModel.h"
#include "ui/controls/AdvancedButton.h"

namespace Features::Mercenaries {

/// One currency and an amount of it.
class MercenaryPriceWidget : public Component {
public:
  void Set(const MercenaryPrice& price);

  RECORD(_icon, _amount)

private:
  Handle<Image> _icon;
  Handle<TextLabel> _amount;
};

/// A button that says what it does and what it costs, in one currency or in two.
class MercenaryPriceButtonWidget : public Component {
public:
  void Setup(const std::string& title, std::function<void()> onClick);
  void SetPrices(std::span<const MercenaryPrice> prices);
  void SetInteractable(bool isInteractable) { _button->Interactable = isInteractable; }

  RECORD(_button, _title, _prices)

private:
  Handle<UIControls::AdvancedButton> _button;
  Handle<TextLabel> _title;
  std::vector<Handle<MercenaryPriceWidget>> _prices;
  Subscriptions _subscriptions;
};

/// Shows each price in its widget, and hides the widgets that are left.
void ShowPrices(std::span<const MercenaryPrice> prices, std::span<const Handle<MercenaryPriceWidget>> widgets);

}  // namespace Features::Mercenaries
