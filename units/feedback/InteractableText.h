#pragma once
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/TextLabel.h"
#include "ui/builder/WidgetBase.h"
#include "units/interaction/InteractionController.h"

namespace Features::Player {

/// The name over something that the hero can turn to. Touching it is as good as the button for it.
class InteractableText : public Component {
public:
  Event<InteractableType, Text> InteractableClicked;

  RectTransform& GetRect() { return RectTransform::Of(GetObject()); }
  const Text& InteractableId() const { return _lastInteractableId; }

  /// A count from 2 on stands behind the name.
  void Setup(const InteractableInfo& info, const Color& color, const Text& name, int64_t count);
  /// Puts it over its thing. Whatever moves it from there only pushes it.
  void StandAt(Vector2 place);
  /// Lets it glide to where it has been pushed.
  void Glide();
  /// Fades away while something else is to be read in the same place, and slowly comes back after it.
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
  std::optional<Vector2> _push;  // none before it has been seen
  float _clarity = 0;
  Subscriptions _subscriptions;
};

/// Moves labels up until none covers another, nor what is to be kept free. A pile that gets too high goes on beside
/// itself. The list is left in the order in which the labels lay at first, from the lowest to the highest.
void SpreadUp(std::vector<InteractableText*>& labels, const std::optional<Rect>& free = {});

/// The labels that there are. What lies beyond their number has none.
class InteractionTextsReferenceContainer : public UIBuilder::WidgetBase {
public:
  const std::vector<Handle<InteractableText>>& Texts() const { return _texts; }

  /// Moves a label out from under the bars, the map and the buttons, and back onto the screen when it lies across the
  /// edge. It stays there and gives false when that is so far away that nobody would know whose name it is.
  bool MoveIntoView(InteractableText& text) const;

  RECORD(_texts, _covered)

private:
  std::vector<Handle<InteractableText>> _texts;
  std::vector<Handle<RectTransform>> _covered;  // the parts of the screen where something else lies
};

}  // namespace Features::Player
