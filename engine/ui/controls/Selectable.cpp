/*
 * Derives a control's state from counts of fingers, the focus and the switches above it, and fades
 * the target graphic towards the matching look. The pointer handlers only count and select;
 * LateUpdate reads the state anew each time, so no handler has to report a change. One handle
 * shared by the whole program names the focused control.
 */
#include "engine/ui/controls/Selectable.h"

#include "engine/assets/AssetField.h"
#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"
#include "engine/ui/CanvasGroup.h"

namespace Engine {

DESCRIBE(StateLook)
DESCRIBE(StateLooks)

namespace {

Handle<Selectable>& CurrentControl() {
  static Handle<Selectable> current;
  return current;
}

}  // namespace

Selectable* Selectable::Current() { return CurrentControl().Get(); }

void Selectable::Select() { CurrentControl() = *this; }

// A press on a descendant keeps the selection; null ends it.
void Selectable::LeaveCurrent(SceneObject* pressed) {
  Selectable* current = Current();
  if (current && !(pressed && pressed->GetTransform().IsIn(current->GetTransform()))) CurrentControl() = {};
}

bool Selectable::IsInteractable() {
  if (!Interactable) return false;
  // Starts at the control's own object, so a group there counts too. One active group that is
  // switched off is enough.
  for (RectTransform* at = &RectTransform::Of(GetObject()); at; at = at->ParentRect()) {
    CanvasGroup* group = at->GetParts().Group;
    if (group && group->IsActive() && !group->Interactable) return false;
  }
  return true;
}

// The order is the priority. A finger that is held but has slid off gives Selected, if the control
// still has the focus.
SelectionState Selectable::State() {
  if (!IsInteractable()) return SelectionState::Disabled;
  if (_fingersDown > 0 && _fingersOver > 0) return SelectionState::Pressed;
  if (Current() == this) return SelectionState::Selected;
  return _fingersOver > 0 ? SelectionState::Highlighted : SelectionState::Normal;
}

void Selectable::OnPointerDown(const PointerEvent&) {
  // Counted even while the control is switched off, to match the later release.
  _fingersDown++;
  if (IsInteractable()) Select();
}

// Disabled sets the count to zero under a finger that may still be down; its release must not make
// it negative.
void Selectable::OnPointerUp(const PointerEvent&) { _fingersDown = std::max(_fingersDown - 1, 0); }
void Selectable::OnPointerEnter(const PointerEvent&) { _fingersOver++; }
void Selectable::OnPointerExit(const PointerEvent&) { _fingersOver = std::max(_fingersOver - 1, 0); }

void Selectable::Created() {
  if (!Target) Target = Handle(GetObject().Find<Graphic>());
  // Starts with the right tint instead of fading to it.
  if (Target) Target->StateTint = CurrentLook().Tint;
}

void Selectable::Disabled() { _fingersDown = 0; }

const StateLook& Selectable::CurrentLook() {
  switch (State()) {
    case SelectionState::Highlighted:
      return Looks.Highlighted;
    case SelectionState::Pressed:
      return Looks.Pressed;
    case SelectionState::Selected:
      return Looks.Selected;
    case SelectionState::Disabled:
      return Looks.Disabled;
    default:
      return Looks.Normal;
  }
}

void Selectable::LateUpdate() {
  if (!Target) return;
  const StateLook& look = CurrentLook();
  Color& tint = Target->StateTint;
  // The step is a share of the full range of a channel: at 0.1 s and a frame of 0.02 s it is 0.2,
  // so going from 1 to 0.78 takes two frames.
  float step = Looks.FadeTime > 0 ? Clock::RealDelta() / Looks.FadeTime : 1;
  tint = {MoveTowards(tint.R, look.Tint.R, step), MoveTowards(tint.G, look.Tint.G, step),
          MoveTowards(tint.B, look.Tint.B, step), MoveTowards(tint.A, look.Tint.A, step)};
  // The picture changes at once; only the tint fades.
  if (auto* image = dynamic_cast<Image*>(Target.Value().Get())) image->StatePicture = look.Picture;
}

}  // namespace Engine
