#pragma once
#include "core/reactive/ReactiveValue.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/TextLabel.h"
#include "ui/builder/WidgetBase.h"

namespace Features::Currencies {

/// One currency and how much of it the player has.
class CurrencyWidget : public Component {
public:
  Image& Icon() { return *_icon; }
  TextLabel& Value() { return *_value; }

  RECORD(_icon, _value)

private:
  Handle<Image> _icon;
  Handle<TextLabel> _value;
};

/// The player's money, in the upper corner of windows in which he spends it.
class CurrenciesHUD : public UIBuilder::WidgetBase {
public:
  struct CurrencySetupData {
    const Sprite* Icon;
    const IReadOnlyReactiveValue<std::string>& Count;
  };
  using SetupData = std::vector<CurrencySetupData>;
  void Setup(const SetupData& currencies);

  RECORD(_currencyWidgetPrefab, _currenciesRoot)

private:
  const CurrencyWidget* _currencyWidgetPrefab = nullptr;
  Handle<Transform> _currenciesRoot;
  Subscriptions _subscriptions;
};

}  // namespace Features::Currencies
