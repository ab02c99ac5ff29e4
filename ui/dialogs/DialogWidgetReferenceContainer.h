#pragma once
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/graphics/TextLabel.h"
#include "ui/builder/WindowBase.h"

namespace Features::Dialogs {

/// The dialog window, in which somebody speaks to the hero. The text scrolls up through it.
class DialogWidgetReferenceContainer : public UIBuilder::WindowBase {
public:
  struct SetupData {};
  void Setup(const SetupData&, Canvas&) {}

  TextLabel& Title() { return *_title; }
  /// The button's labels: Skip while the first phrase scrolls in, Close from then on.
  TextLabel& Skip() { return *_skip; }
  TextLabel& Close() { return *_close; }

  /// Scrolls the phrases in one after another, at `speed` units per second, and holds each for `pause` seconds. The
  /// button speeds them up, but is ignored just after a phrase stops: that press was meant to finish the scrolling.
  Task<> Speak(std::vector<std::string> phrases, float speed, float pause);

  RECORD(_scrollRect, _title, _text, _skip, _close, _contentTransform, _skipButton)

protected:
  void Created() override;

private:
  /// Where a text starts, just below the viewport, and where it stops: at the top, or with its end in view.
  float StartPositionY() { return -_scrollRect->Window().Size().y; }
  float EndPositionY() { return std::max(0.0f, _contentTransform->Size().y + StartPositionY()); }
  float PositionY() const { return _contentTransform->AnchoredPosition().y; }
  void SetPositionY(float y) { _contentTransform->SetAnchoredPosition({_contentTransform->AnchoredPosition().x, y}); }

  Handle<ScrollView> _scrollRect;
  Handle<TextLabel> _title;
  Handle<TextLabel> _text;
  Handle<TextLabel> _skip;
  Handle<TextLabel> _close;
  Handle<RectTransform> _contentTransform;
  Handle<Button> _skipButton;
  bool _isSkipping = false;
  CancelSource _alive;  // cancels Speak when the window is destroyed
  Subscriptions _subscriptions;
};

}  // namespace Features::Dialogs
