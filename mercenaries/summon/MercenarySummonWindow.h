#pragma once
#include "mercenaries/roster/IReadOnlyMercenariesModel.h"
#include "mercenaries/tiles/MercenaryPreviewWidget.h"
#include "mercenaries/tiles/MercenaryPriceButtonWidget.h"
#include "mercenaries/tiles/MercenaryStatsWidget.h"
#include "ui/builder/WindowBase.h"
#include "ui/notifications/NotificationsContainer.h"

namespace Features::Mercenaries {

/// An item that summons a mercenary.
struct SummonCurrencyModel {
  Text ItemType;
  const Sprite* Icon;
  const IReadOnlyReactiveValue<std::string>* Count;  // how many the player has
  std::vector<MercenaryPrice> Price;                 // of one summon, including the item itself
};

/// The tile of one summoning item.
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

/// Where the player summons new mercenaries. The summoned one walks out of the portal.
class MercenarySummonWindow : public UIBuilder::WindowBase {
public:
  struct SetupData {
    const IReadOnlyMercenariesModel& Model;
    std::vector<SummonCurrencyModel> Currencies;
    std::string Title;
    std::string Tip;  // shown until the first summon
    std::string Summon;
    std::function<void()> OnClose;
    MercenaryStatsWidget::SetupData Stats;
    MercenaryPreviewWidget::SetupData Preview;
  };
  void Setup(const SetupData& setupData, Canvas& canvas);

  /// Over the preview, above the button.
  Notifications::NotificationsContainer& NotificationsContainer() { return *_notificationsContainer; }

  /// Raised with the type of the item that the player wants to spend.
  Event<Text> SummonClicked;

  RECORD(_title, _tip, _closeButton, _mercenaryStats, _currencyWidgetPrefab, _currenciesRoot, _preview, _summonButton,
         _notificationsContainer)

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
  Handle<Notifications::NotificationsContainer> _notificationsContainer;

  std::vector<SummonCurrencyModel> _currencies;
  std::vector<Handle<MercenarySummonCurrencyWidget>> _widgets;
  size_t _selected = 0;  // index into the currencies
  Subscriptions _subscriptions;
};

}  // namespace Features::Mercenaries
