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
  TextLabel& Text() { return *_text; }
  /// What the button says while a phrase runs, and what it says afterwards.
  TextLabel& Skip() { return *_skip; }
  TextLabel& Close() { return *_close; }
  RectTransform& ContentTransform() { return *_contentTransform; }
  Button& SkipButton() { return *_skipButton; }

  /// Where the text begins, just below the window on it, and where it rests: at the top, or with its end in view.
  float StartPositionY() { return -_scrollRect->Window().Size().y; }
  float EndPositionY() { return std::max(0.0f, _contentTransform->Size().y + StartPositionY()); }

  RECORD(_scrollRect, _title, _text, _skip, _close, _contentTransform, _skipButton)

private:
  Handle<ScrollView> _scrollRect;
  Handle<TextLabel> _title;
  Handle<TextLabel> _text;
  Handle<TextLabel> _skip;
  Handle<TextLabel> _close;
  Handle<RectTransform> _contentTransform;
  Handle<Button> _skipButton;
};

}  // namespace Features::Dialogs
