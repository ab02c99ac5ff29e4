/*
 * Shows a stat's formatted value and, if there is a next model whose text differs, an arrow and
 * that value too. Setup stores both live texts and subscribes to them, and each change redraws the
 * whole widget through Refresh.
 */
#include "units/stats/MercenaryStatWidget.h"

#include "engine/scene/PartField.h"

namespace Features::Units {

DESCRIBE(MercenaryStatWidget)

void MercenaryStatWidget::Setup(const StatModel& model, const StatModel* nextModel) {
  _title->Text = model.StatName.Value() + ":";
  _baseStatBackground->GetObject().SetActive(model.Base);
  _mainStatBackground->GetObject().SetActive(model.Main);
  _stat = model.StatFormatted;
  _nextStat = nextModel ? nextModel->StatFormatted : nullptr;
  for (const auto& text : {_stat, _nextStat})
    if (text) text->OnChange().Subscribe(_subscriptions, [this](const std::string&) { Refresh(); });
  // Fills the labels at once instead of waiting for a first change.
  Refresh();
}

void MercenaryStatWidget::Refresh() {
  // The formatted texts are compared, not the numbers: if both read "12", no arrow appears, even
  // if the values behind them differ slightly.
  bool isChanging = _nextStat && _nextStat->Value() != _stat->Value();
  _value->Text = _stat->Value();
  _nextValue->Text = isChanging ? _nextStat->Value() : "";
  _nextValue->GetObject().SetActive(isChanging);
  _arrow->SetActive(isChanging);
}

}  // namespace Features::Units
