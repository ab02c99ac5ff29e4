#pragma once
#include "mercenaries/roster/IReadOnlyMercenariesModel.h"
#include "mercenaries/tiles/MercenaryPreviewWidget.h"
#include "mercenaries/tiles/MercenaryPriceButtonWidget.h"
#include "mercenaries/tiles/MercenaryStatsWidget.h"
#include "ui/builder/WindowBase.h"

namespace Features::Mercenaries {

/// A thing that calls a mercenary.
struct SummonCurrencyModel {
  Text ItemType;
  const Sprite* Icon;
  const IReadOnlyReactiveValue<std::string>* Count;  // that the player has
  std::vector<MercenaryPrice> Price;                 // of a call, with the thing itself
};

/// The tile of one such thing.
class MercenarySummonCurrencyWidget : public Component {
public:
  void Setup(const SummonCurrencyModel& currency);
  void SetSelected(bool isSelected) { _selectedFrame->SetActive(isSelected); }

  Event<> Clicked;

  RECORD(_button, _icon, _count, _selectedFrame)

private:
  Handle<UIControls::AdvancedButton> _button;
  Handle<Image> _icon;
  Handle<TextLabel> _count;
  Handle<SceneObject> _selectedFrame;
  Subscriptions _subscriptions;
};

/// Where the player calls new mercenaries. Whoever answers walks out of the portal.
class MercenarySummonWindow : public UIBuilder::WindowBase {
public:
  struct SetupData {
    const IReadOnlyMercenariesModel& Model;
    std::vector<SummonCurrencyModel> Currencies;
    std::string Title;
    std::string Tip;  // until somebody has come
    std::string Summon;
    std::function<void()> OnClose;
    MercenaryStatsWidget::SetupData Stats;
    MercenaryPreviewWidget::SetupData Preview;
  };
  void Setup(const SetupData& setupData, Canvas& canvas);

  /// Tells the thing that the player wants to give.
  Event<Text> SummonClicked;

  RECORD(_title, _tip, _closeButton, _mercenaryStats, _currencyWidgetPrefab, _currenciesRoot, _preview, _summonButton)

private:
  void SelectCurrency(size_t index);
  void OnMercenaryAdded(const MercenaryModelPointer& mercenary);

  Handle<TextLabel> _title;
  Handle<TextLabel> _tip;
  Handle<Button> _closeButton;
  Handle<MercenaryStatsWidget> _mercenaryStats;
  const MercenarySummonCurrencyWidget* _currencyWidgetPrefab = nullptr;
  Handle<Transform> _currenciesRoot;
  Handle<MercenaryPreviewWidget> _preview;
  Handle<MercenaryPriceButtonWidget> _summonButton;

  std::vector<SummonCurrencyModel> _currencies;
  std::vector<Handle<MercenarySummonCurrencyWidget>> _widgets;
  size_t _selected = 0;  // of the currencies
  Subscriptions _subscriptions;
};

}  // namespace Features::Mercenaries
