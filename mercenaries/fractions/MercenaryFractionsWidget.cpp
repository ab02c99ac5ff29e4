/*
 * Shows an icon for each fraction in the team, and a tip with their buffs while a button is held.
 * The icons follow the model: widgets come and go with TeamFractions, and their marks change with
 * the member count. The tip is a snapshot that ShowTip builds and HideTip destroys.
 */
#include "mercenaries/fractions/MercenaryFractionsWidget.h"

#include "core/reactive/Follow.h"
#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"

namespace Features::Mercenaries {

DESCRIBE(MercenaryFractionWidget)
DESCRIBE(MercenaryFractionTipContentWidget)
DESCRIBE(MercenaryFractionsWidget)

void MercenaryFractionWidget::Setup(const std::shared_ptr<IReadOnlyFractionModel>& fraction) {
  _icon->Picture = fraction->Icon;
  _icon->Tint = fraction->Color;
  for (const auto& mark : _marks) mark->Tint = fraction->Color;
  Follow(fraction->OccupiedSlotsCount, _subscriptions, [this](int count) {
    // With a count of 2, marks 0 and 1 are full and the rest empty.
    for (size_t i = 0; i < _marks.size(); i++) _marks[i]->Picture = int(i) < count ? _full : _empty;
  });
}

void MercenaryFractionTipContentWidget::Setup(IReadOnlyFractionModel& fraction) {
  _icon->Picture = fraction.Icon;
  _icon->Tint = fraction.Color;
  _text->Text =
      fmt::format("<b>{} {}/{}</b>", fraction.Name, fraction.OccupiedSlotsCount.Value(), FractionModel::MaxSlotsCount);
  for (const auto& buff : fraction.Buffs) _text->Text += fmt::format("\n+{} {}", buff.FormattedValue, buff.Name);
}

void MercenaryFractionsWidget::Setup(const IReadOnlyFractionsModel& model) {
  // OnAdd reports only later additions, so the fractions already present are added by hand.
  for (const auto& fraction : model.TeamFractions()) Add(fraction);
  model.TeamFractions().OnAdd().Subscribe(_subscriptions, this, &MercenaryFractionsWidget::Add);
  model.TeamFractions().OnRemove().Subscribe(_subscriptions, [this](const auto& fraction) {
    // Extracting also forgets the widget; an unknown id gives an empty node and nothing happens.
    if (auto widget = _widgets.extract(fraction->Id)) widget.mapped()->GetObject().Destroy();
  });
  _tip->GetObject().SetActive(false);
  // The model is captured by reference and must outlive this subscription.
  _tipButton->PointerDown.Subscribe(_subscriptions, [this, &model] { ShowTip(model); });
  _tipButton->PointerUp.Subscribe(_subscriptions, this, &MercenaryFractionsWidget::HideTip);
}

void MercenaryFractionsWidget::Add(const std::shared_ptr<IReadOnlyFractionModel>& fraction) {
  MercenaryFractionWidget& widget = Instantiate(*_fractionWidgetPrefab, *_fractionsRoot);
  widget.Setup(fraction);
  _widgets[fraction->Id] = widget;
}

void MercenaryFractionsWidget::ShowTip(const IReadOnlyFractionsModel& model) {
  // Removes the widgets of a tip that is still open, which would otherwise appear twice.
  HideTip();
  for (const auto& fraction : model.TeamFractions()) {
    MercenaryFractionTipContentWidget& widget = Instantiate(*_tipWidgetPrefab, *_tip);
    widget.Setup(*fraction);
    _tipWidgets.emplace_back(widget);
  }
  // With no fractions in the team, the tip stays hidden.
  _tip->GetObject().SetActive(!_tipWidgets.empty());
}

void MercenaryFractionsWidget::HideTip() {
  _tip->GetObject().SetActive(false);
  for (auto& widget : std::exchange(_tipWidgets, {})) widget->GetObject().Destroy();
}

}  // namespace Features::Mercenaries
