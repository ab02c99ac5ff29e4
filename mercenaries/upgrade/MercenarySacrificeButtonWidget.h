#pragma once
#include "engine/base/Event.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/TextLabel.h"
#include "engine/ui/pointer/PointerEvent.h"

namespace Features::Mercenaries {

/// The sacrifice button's slider handle. It consumes its own press, so that the button behind it isn't held.
class MercenarySacrificeButtonHandleWidget : public Component, public PressHandler, public DragHandler {
public:
  Event<PointerEvent> Dragged;
  Event<PointerEvent> DragEnd;

  void OnPointerDown(const PointerEvent&) override {}
  void OnDrag(const PointerEvent& event) override { Dragged.Raise(event); }
  void OnEndDrag(const PointerEvent& event) override { DragEnd.Raise(event); }

  RECORD()
};

/// Sacrifices a mercenary. That can't be undone, so it takes a long slide or a long press. A touch that the system
/// cancels does nothing.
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
  /// Called on release: raises Clicked if the progress is above `enough`.
  void Decide(const PointerEvent& event, float enough);

  Handle<TextLabel> _title;
  Handle<Image> _fill;
  Handle<MercenarySacrificeButtonHandleWidget> _handle;
  Handle<RectTransform> _track;  // the path of the handle's centre
  Handle<CanvasGroup> _arrows;
  float _arrowsMaxFraction = 0.5f;  // the progress at which the arrows are invisible
  float _fractionDamping = 12;      // damping rate, per second
  float _fillDuration = 1.5f;       // seconds

  bool _isInteractable = false;
  bool _isHeld = false;
  float _fraction = 0;        // the progress that is shown
  float _targetFraction = 0;  // the progress that the finger has made
  Subscriptions _subscriptions;
};

}  // namespace Features::Mercenaries
