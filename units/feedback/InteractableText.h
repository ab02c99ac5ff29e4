#pragma once
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/TextLabel.h"
#include "units/feedback/HudAreas.h"
#include "units/interaction/InteractionController.h"

namespace Features::Player {

/// The name label over an interactable. Tapping it does the same as the interaction button.
class InteractableText : public Component {
public:
  Event<InteractableType, Text> InteractableClicked;

  RectTransform& GetRect() { return RectTransform::Of(GetObject()); }
  const Text& InteractableId() const { return _lastInteractableId; }

  /// A count of 2 or more is appended to the name.
  void Setup(const InteractableInfo& info, const Color& color, const Text& name, int64_t count);
  /// Sets the anchor position over its interactable. Later moves count as an offset from there.
  void StandAt(Vector2 place);
  /// Smooths that offset over time.
  void Glide();
  /// Fades out while a floating text or a tall unit overlaps the label, and slowly back in afterwards.
  void MakeWay(bool isCovered);

  RECORD(_button, _text, _group)

protected:
  void Created() override;
  void Enabled() override;

private:
  Handle<Button> _button;
  Handle<TextLabel> _text;
  Handle<CanvasGroup> _group;
  InteractableType _lastInteractableType{};
  Text _lastInteractableId;
  Text _lastText;
  int64_t _lastCount = 0;
  Vector2 _place{0};
  std::optional<Vector2> _push;  // the smoothed offset; empty until first shown
  float _clarity = 0;
  Subscriptions _subscriptions;
};

/// Moves labels up until none overlaps another or the `free` rectangle. A stack that gets too high continues in a new
/// column. Leaves the list sorted by the labels' original heights, lowest first.
void SpreadUp(std::vector<InteractableText*>& labels, const std::optional<Rect>& free = {});

/// The fixed pool of labels. Interactables beyond its size get none.
class InteractionTextsReferenceContainer : public UIBuilder::WidgetBase {
public:
  const std::vector<Handle<InteractableText>>& Texts() const { return _texts; }

  /// Moves a label out from under the bars, the map and the buttons, and back onto the screen when it crosses the edge.
  /// Returns false, without moving it, when that would take it too far from its interactable.
  bool MoveIntoView(InteractableText& text) const;

  RECORD(_texts, _covered)

private:
  std::vector<Handle<InteractableText>> _texts;
  Handle<HudAreas> _covered;
};

}  // namespace Features::Player
