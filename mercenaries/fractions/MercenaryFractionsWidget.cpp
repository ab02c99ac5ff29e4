#include "mercenaries/fractions/MercenaryFractionsWidget.h"

#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"

namespace Features::Mercenaries {

DESCRIBE(MercenaryFractionWidget)
DESCRIBE(MercenaryFractionsWidget)

void MercenaryFractionWidget::Setup(const std::shared_ptr<IReadOnlyFractionModel>& fraction) {
  _icon->Picture = fraction->Icon;
  _icon->Tint = fraction->Color;
  auto onCount = [this](int count) {
    for (size_t i = 0; i < _marks.size(); i++) _marks[i]->Picture = int(i) < count ? _full : _empty;
  };
  for (const auto& mark : _marks) mark->Tint = fraction->Color;
  fraction->OccupiedSlotsCount.OnChange().Subscribe(_subscriptions, onCount);
  onCount(fraction->OccupiedSlotsCount.Value());
}

void MercenaryFractionsWidget::Setup(const IReadOnlyFractionsModel& model) {
  for (const auto& fraction : model.TeamFractions()) Add(fraction);
  model.TeamFractions().OnAdd().Subscribe(_subscriptions, this, &MercenaryFractionsWidget::Add);
  model.TeamFractions().OnRemove().Subscribe(_subscriptions, [this](const auto& fraction) {
    if (auto widget = _widgets.extract(fraction->Id)) widget.mapped()->GetObject().Destroy();
  });
  _tip->GetObject().SetActive(false);
  _tipButton->PointerDown.Subscribe(_subscriptions, [this, &model] { ShowTip(model); });
  _tipButton->PointerUp.Subscribe(_subscriptions, [this] { _tip->GetObject().SetActive(false); });
}

void MercenaryFractionsWidget::Add(const std::shared_ptr<IReadOnlyFractionModel>& fraction) {
  MercenaryFractionWidget& widget = Instantiate(*_fractionWidgetPrefab, *_fractionsRoot);
  widget.Setup(fraction);
  _widgets[fraction->Id] = widget;
}

void MercenaryFractionsWidget::ShowTip(const IReadOnlyFractionsModel& model) {
  std::string text;
  for (const auto& fraction : model.TeamFractions()) {
    text += fmt::format("{}<b>{} {}/{}</b>", text.empty() ? "" : "\n", fraction->Name,
                        fraction->OccupiedSlotsCount.Value(), FractionModel::MaxSlotsCount);
    for (const auto& buff : fraction->Buffs) text += fmt::format("\n+{} {}", buff.FormattedValue, buff.Name);
  }
  _tip->Text().Text = text;
  _tip->GetObject().SetActive(!text.empty());
}

}  // namespace Features::Mercenaries
