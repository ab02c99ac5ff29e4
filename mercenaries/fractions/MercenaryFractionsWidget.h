#pragma once
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/TextLabel.h"
#include "mercenaries/fractions/IReadOnlyFractionsModel.h"
#include "ui/controls/AdvancedButton.h"

namespace Features::Mercenaries {

/// A fraction's icon, and a mark for each team slot, filled for each of its members.
class MercenaryFractionWidget : public Component {
public:
  void Setup(const std::shared_ptr<IReadOnlyFractionModel>& fraction);

  RECORD(_icon, _marks, _full, _empty)

private:
  Handle<Image> _icon;
  std::vector<Handle<Image>> _marks;
  const Sprite* _full = nullptr;
  const Sprite* _empty = nullptr;
  Subscriptions _subscriptions;
};

/// A fraction's name and buffs, beside its icon.
class MercenaryFractionTipContentWidget : public Component {
public:
  void Setup(IReadOnlyFractionModel& fraction);

  RECORD(_icon, _text)

private:
  Handle<Image> _icon;
  Handle<TextLabel> _text;
};

/// The fractions of the team. While the widget is held, a tooltip lists their buffs.
class MercenaryFractionsWidget : public Component {
public:
  void Setup(const IReadOnlyFractionsModel& model);

  RECORD(_fractionWidgetPrefab, _fractionsRoot, _tipButton, _tip, _tipWidgetPrefab)

private:
  void Add(const std::shared_ptr<IReadOnlyFractionModel>& fraction);
  void ShowTip(const IReadOnlyFractionsModel& model);
  void HideTip();

  const MercenaryFractionWidget* _fractionWidgetPrefab = nullptr;
  Handle<Transform> _fractionsRoot;
  Handle<UIControls::AdvancedButton> _tipButton;
  Handle<Transform> _tip;
  const MercenaryFractionTipContentWidget* _tipWidgetPrefab = nullptr;
  std::map<Text, Handle<MercenaryFractionWidget>> _widgets;
  std::vector<Handle<MercenaryFractionTipContentWidget>> _tipWidgets;  // while the tooltip is shown
  Subscriptions _subscriptions;
};

}  // namespace Features::Mercenaries
