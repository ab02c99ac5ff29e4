#pragma once
#include "engine/base/Text.h"
#include "engine/ui/graphics/TextLabel.h"
#include "ui/controls/AdvancedButton.h"

namespace Features::Items::Views {

/// The tab of the hero or of a mercenary. The chosen one grows a little.
class InventoryUnitWidget : public Component {
public:
  struct SetupData {
    Text UnitId;
    const Sprite* Icon = nullptr;
    Color RarityColor;
    std::string Label;  // the hero's name, a mercenary's level
  };
  void Setup(const SetupData& setupData);
  void SetSelected(bool isSelected) { _isSelected = isSelected; }

  Event<> Clicked;

  RECORD(_button, _icon, _rarity, _label, _selectionFrame, _selectionDamping, _selectedSizeDeltaMultiplier)

protected:
  void Created() override;
  void Update() override;

private:
  Handle<UIControls::AdvancedButton> _button;
  Handle<Image> _icon;
  Handle<Image> _rarity;
  Handle<TextLabel> _label;
  Handle<Image> _selectionFrame;
  float _selectionDamping = 17;  // damping rate, per second
  float _selectedSizeDeltaMultiplier = 1.5f;
  bool _isSelected = false;
  Vector2 _sizeDelta{0};  // of a tab that is not chosen
  Subscriptions _subscriptions;
};

}  // namespace Features::Items::Views
