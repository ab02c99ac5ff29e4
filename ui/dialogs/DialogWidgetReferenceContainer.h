#pragma once
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/graphics/TextLabel.h"
#include "ui/builder/WindowBase.h"

namespace Features::Dialogs {

/// The window in which somebody speaks to the hero: the text runs up through it.
class DialogWidgetReferenceContainer : public UIBuilder::WindowBase {
public:
  struct SetupData {};
  void Setup(const SetupData&, Canvas&) {}

  TextLabel& Title() { return *_title; }
  /// What the button says while the first phrase comes in, and what it says from then on.
  TextLabel& Skip() { return *_skip; }
  TextLabel& Close() { return *_close; }

  /// Lets the phrases run up one after the other, so many units a second; each stays for some seconds more. The button
  /// hurries them on, but not in the first moment in which a phrase stands: that press was meant for its end.
  Task<> Speak(std::vector<std::string> phrases, float speed, float pause);

  RECORD(_scrollRect, _title, _text, _skip, _close, _contentTransform, _skipButton)

protected:
  void Created() override;

private:
  /// Where a text begins, just below the window on it, and where it rests: at the top, or with its end in view.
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
  CancelSource _alive;  // whoever speaks falls silent when the window is gone
  Subscriptions _subscriptions;
};

}  // namespace Features::Dialogs
