#pragma once
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/TextLabel.h"
#include "engine/ui/pointer/PointerEvent.h"
#include "mercenaries/roster/MercenaryModel.h"

namespace Features::Mercenaries {

/// The tile of one mercenary: his face on the colour of his rarity, his level, and whether he is in the team or dead.
class MercenaryWidget : public Component, public ClickHandler, public DragHandler {
public:
  void Setup(const MercenaryModelPointer& mercenary);
  void SetSelected(bool isSelected) { _isSelected = isSelected; }

  Event<> Clicked;
  Event<PointerEvent> DragBegan;
  Event<PointerEvent> Dragged;
  Event<PointerEvent> DragEnded;

  void OnPointerClick(const PointerEvent&) override { Clicked.Raise(); }
  void OnBeginDrag(const PointerEvent& event) override { DragBegan.Raise(event); }
  void OnDrag(const PointerEvent& event) override { Dragged.Raise(event); }
  void OnEndDrag(const PointerEvent& event) override { DragEnded.Raise(event); }

  RECORD(_rarity, _icon, _level, _selectedFrame, _slotRoot, _deadRoot, _selectionDamping)

protected:
  void Update() override;

private:
  Handle<Image> _rarity;
  Handle<Image> _icon;
  Handle<TextLabel> _level;
  Handle<Image> _selectedFrame;
  Handle<SceneObject> _slotRoot;  // marks members of the team
  Handle<SceneObject> _deadRoot;
  float _selectionDamping = 17;  // damping rate, per second
  bool _isSelected = false;
  Subscriptions _subscriptions;
};

}  // namespace Features::Mercenaries
