#pragma once
#include "engine/ui/graphics/Image.h"
#include "mercenaries/fractions/IReadOnlyFractionsModel.h"
#include "ui/controls/AdvancedButton.h"
#include "ui/controls/TipWidget.h"

namespace Features::Mercenaries {

/// The sign of a fraction, and a mark for each place in the team: full for each of its members.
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

/// The fractions of the team. While the player holds them, he reads what they give.
class MercenaryFractionsWidget : public Component {
public:
  void Setup(const IReadOnlyFractionsModel& model);

  RECORD(_fractionWidgetPrefab, _fractionsRoot, _tipButton, _tip)

private:
  void Add(const std::shared_ptr<IReadOnlyFractionModel>& fraction);
  void ShowTip(const IReadOnlyFractionsModel& model);

  const MercenaryFractionWidget* _fractionWidgetPrefab = nullptr;
  Handle<Transform> _fractionsRoot;
  Handle<UIControls::AdvancedButton> _tipButton;
  Handle<UIControls::TipWidget> _tip;
  std::map<Text, Handle<MercenaryFractionWidget>> _widgets;
  Subscriptions _subscriptions;
};

}  // namespace Features::Mercenaries
