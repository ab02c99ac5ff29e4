/*
 * Turns a long slide of the handle or a long press on the button into Clicked. Both gestures move
 * _targetFraction; Update eases _fraction towards it and places the fill, the arrows and the
 * handle by that. On release Decide judges the target, not what is shown, and resets it, so the
 * handle glides back to the start.
 */
#include "mercenaries/upgrade/MercenarySacrificeButtonWidget.h"

#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"

namespace Features::Mercenaries {

DESCRIBE(MercenarySacrificeButtonHandleWidget)
DESCRIBE(MercenarySacrificeButtonWidget)

void MercenarySacrificeButtonWidget::Setup(const std::string& title) {
  _title->Text = title;
  _handle->Dragged.Subscribe(_subscriptions, this, &MercenarySacrificeButtonWidget::OnHandleDragged);
  _handle->DragEnd.Subscribe(_subscriptions, [this](const PointerEvent& event) { Decide(event, 0.75f); });
}

// Also forgets a press in progress, so that its release decides nothing.
void MercenarySacrificeButtonWidget::SetInteractable(bool isInteractable) {
  _isInteractable = isInteractable;
  _isHeld = false;
  _targetFraction = 0;
  _title->Tint.A = isInteractable ? 1 : 0.15f;
  _handle->GetObject().SetActive(isInteractable);
  _arrows->GetObject().SetActive(isInteractable);
}

void MercenarySacrificeButtonWidget::OnPointerDown(const PointerEvent&) { _isHeld = _isInteractable; }

void MercenarySacrificeButtonWidget::OnPointerUp(const PointerEvent& event) {
  if (std::exchange(_isHeld, false)) Decide(event, 0.9f);
}

void MercenarySacrificeButtonWidget::OnHandleDragged(const PointerEvent& event) {
  Rect area = _track->Area();
  float way = _track->ScreenToLocal(event.Position).x - area.Min().x;
  // On a track 400 wide that starts at -200, a finger at 100 gives 300 / 400 = 0.75, which is just
  // not enough.
  _targetFraction = area.Size.x > 0 ? Clamp01(way / area.Size.x) : 0;
}

void MercenarySacrificeButtonWidget::Decide(const PointerEvent& event, float enough) {
  // The exchange stands first, so the target is reset even when the click is refused.
  bool isMeant = std::exchange(_targetFraction, 0.0f) > enough && _isInteractable && !event.IsCancelled;
  if (isMeant) Clicked.Raise();
}

void MercenarySacrificeButtonWidget::Update() {
  // With a duration of 1.5 seconds, a press passes 0.9 after 1.35 seconds.
  if (_isHeld) _targetFraction += Clock::RealDelta() / std::max(_fillDuration, 0.01f);
  _fraction = Clamp01(Damp(_fraction, _targetFraction, _fractionDamping, Clock::RealDelta()));
  _fill->FillAmount = _fraction;
  _arrows->Alpha = Clamp01(1 - _fraction / std::max(_arrowsMaxFraction, 0.01f));
  auto corners = _track->WorldCorners();
  _handle->GetTransform().SetPosition(
      Lerp((corners[0] + corners[1]) * 0.5f, (corners[2] + corners[3]) * 0.5f, _fraction));
}

}  // namespace Features::Mercenaries
