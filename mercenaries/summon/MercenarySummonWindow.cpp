/*
 * Shows the summoning items as tiles, with one always selected when there are any. A click on a
 * tile only changes the selection and the price; the summon button raises SummonClicked with the
 * selected item's type and leaves the purchase to the listener. The result returns by another
 * path: a mercenary added to the reserve is put into the stats panel and the preview.
 */
#include "mercenaries/summon/MercenarySummonWindow.h"

#include "core/reactive/Follow.h"
#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"
#include "ui/controls/Binding.h"

namespace Features::Mercenaries {

DESCRIBE(MercenarySummonCurrencyWidget)
DESCRIBE(MercenarySummonWindow)

void MercenarySummonCurrencyWidget::Setup(const SummonCurrencyModel& currency) {
  GetObject().SetName("Currency" + currency.ItemType.Value());
  _icon->Picture = currency.Icon;
  Follow(*currency.Count, _subscriptions, [this](const std::string& count) { _count->Text = count; });
  _button->Clicked.Subscribe(_subscriptions, [this] { Clicked.Raise(); });
}

void MercenarySummonWindow::Setup(const SetupData& setupData, Canvas&) {
  _title->Text = setupData.Title;
  _tip->Text = setupData.Tip;
  UIControls::BindClick(*_closeButton, _subscriptions, setupData.OnClose);
  _mercenaryStats->Setup(setupData.Stats);
  // Stays hidden until OnMercenaryAdded has a mercenary to select.
  _mercenaryStats->GetObject().SetActive(false);
  _preview->Setup(setupData.Preview);
  setupData.Model.Reserve().OnAdd().Subscribe(_subscriptions, this, &MercenarySummonWindow::OnMercenaryAdded);

  // The selection is read at the click, not now, so the handler needs no update when it changes.
  _summonButton->Setup(setupData.Summon, [this] { SummonClicked.Raise(_currencies.at(_selected).ItemType); });
  _currencies = setupData.Currencies;
  for (size_t i = 0; i < _currencies.size(); i++) {
    MercenarySummonCurrencyWidget& widget = Instantiate(*_currencyWidgetPrefab, *_currenciesRoot);
    widget.Setup(_currencies[i]);
    // The index is captured by value and used for both lists, so tiles and currencies must keep
    // the same order.
    widget.Clicked.Subscribe(_subscriptions, [this, i] { SelectCurrency(i); });
    _widgets.emplace_back(widget);
  }
  // With no currencies, the at() in SelectCurrency would throw.
  if (!_currencies.empty()) SelectCurrency(0);
}

void MercenarySummonWindow::SelectCurrency(size_t index) {
  _selected = index;
  _summonButton->SetPrices(_currencies.at(index).Price);
  for (size_t i = 0; i < _widgets.size(); i++) _widgets[i]->SetSelected(i == index);
}

void MercenarySummonWindow::OnMercenaryAdded(const MercenaryModelPointer& mercenary) {
  _tip->GetObject().SetActive(false);
  _mercenaryStats->GetObject().SetActive(true);
  _mercenaryStats->Select(mercenary);
  _preview->Select(mercenary);
}

}  // namespace Features::Mercenaries
