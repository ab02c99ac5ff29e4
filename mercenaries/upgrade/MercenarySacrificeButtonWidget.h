#pragma once
#include "engine/base/Event.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/TextLabel.h"
#include "engine/ui/pointer/PointerEvent.h"

namespace Features::Mercenaries {

/// What is slid along the sacrifice button. It takes its own press, so that the button behind isn't held by it.
class MercenarySacrificeButtonHandleWidget : public Component, public PressHandler, public DragHandler {
public:
  Event<PointerEvent> Dragged;
  Event<PointerEvent> DragEnd;

  void OnPointerDown(const PointerEvent&) override {}
  void OnDrag(const PointerEvent& event) override { Dragged.Raise(event); }
  void OnEndDrag(const PointerEvent& event) override { DragEnd.Raise(event); }

  RECORD()
};

/// Parts with a mercenary, which can't be undone: so it wants a whole slide, or to be held for a while. A finger that
/// the system takes away decides nothing.
class MercenarySacrificeButtonWidget : public Component, public PressHandler {
public:
  void Setup(const std::string& title);
  void SetInteractable(bool isInteractable);

  Event<> Clicked;

  void OnPointerDown(const PointerEvent& event) override;
  void OnPointerUp(const PointerEvent& event) override;

  RECORD(_title, _fill, _handle, _track, _arrows, _arrowsMaxFraction, _fractionDamping, _fillDuration)

protected:
  void Update() override;

private:
  void OnHandleDragged(const PointerEvent& event);
  /// The finger has gone: it meant it when it had come so far.
  void Decide(const PointerEvent& event, float enough);

  Handle<TextLabel> _title;
  Handle<Image> _fill;
  Handle<MercenarySacrificeButtonHandleWidget> _handle;
  Handle<RectTransform> _track;  // of the handle's middle
  Handle<CanvasGroup> _arrows;
  float _arrowsMaxFraction = 0.5f;  // where they have faded away
  float _fractionDamping = 12;      // share of the way in a second
  float _fillDuration = 1.5f;       // seconds

  bool _isInteractable = false;
  bool _isHeld = false;
  float _fraction = 0;        // that is shown
  float _targetFraction = 0;  // that the finger asks for
  Subscriptions _subscriptions;
};

}  // namespace Features::Mercenaries
