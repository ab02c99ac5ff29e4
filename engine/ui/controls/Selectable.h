#pragma once
#include "engine/ui/graphics/Image.h"
#include "engine/ui/pointer/PointerEvent.h"

namespace Engine {

enum class SelectionState { Normal, Highlighted, Pressed, Selected, Disabled };

/// How a control looks in one of its states.
struct StateLook {
  Color Tint;
  /// Replaces the sprite of the target, when it is an image.
  Optional<const Sprite*> Picture = {};
  RECORD(Tint, Picture)
};

struct StateLooks {
  StateLook Normal;
  StateLook Highlighted;
  StateLook Pressed{.Tint = {0.78f, 0.78f, 0.78f, 1}};
  StateLook Selected;
  StateLook Disabled{.Tint = {0.78f, 0.78f, 0.78f, 0.5f}};
  /// Seconds that a change of tint takes.
  float FadeTime = 0.1f;
  RECORD(Normal, Highlighted, Pressed, Selected, Disabled, FadeTime)
};

/// A control that can be pressed and disabled, and that shows its state. A class that overrides one of the hooks below
/// calls that of this class first.
class Selectable : public Component, public PressHandler, public HoverHandler {
public:
  /// The control's own switch.
  bool Interactable = true;
  /// Whether neither the control nor a group above it is switched off.
  bool IsInteractable();

  /// A control is Pressed while a finger holds it down and has not slid off.
  SelectionState State();

  /// The graphic that shows the state: the element's own when none is named.
  Optional<Handle<Graphic>> Target;
  StateLooks Looks;

  /// The focused control: the one that was pressed last, until something else is. Keyboard input goes to it.
  static Selectable* Current();
  void Select();
  /// A press on an element that does not belong to the current control ends its selection.
  static void LeaveCurrent(SceneObject* pressed);

  void OnPointerDown(const PointerEvent& event) override;
  void OnPointerUp(const PointerEvent& event) override;
  void OnPointerEnter(const PointerEvent& event) override;
  void OnPointerExit(const PointerEvent& event) override;

protected:
  void Created() override;
  void Disabled() override;
  void LateUpdate() override;

  /// Whether any finger that came down on it is still there.
  bool IsHeld() const { return _fingersDown > 0; }

private:
  const StateLook& CurrentLook();

  int _fingersOver = 0;
  int _fingersDown = 0;
};

}  // namespace Engine
