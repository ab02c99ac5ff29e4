#pragma once
#include "engine/ui/controls/Button.h"
#include "ui/builder/WindowBase.h"
#include "ui/tutorial/TutorialWidget.h"

namespace Features::Tutorial {

/// A small book of pictures that tell how the game is played.
class TutorialWindow : public UIBuilder::WindowBase {
public:
  /// A text for the slot of this name.
  struct TextData {
    std::string Name;
    std::string Text;
  };
  struct PageData {
    std::string Name;
    std::vector<TextData> Texts;
  };
  struct SetupData {
    std::vector<PageData> Pages;
    std::function<void()> OnClose;
  };

  /// Pages and slots without a text keep the template's, and this is logged.
  void Setup(const SetupData& setupData, Canvas& canvas);

  RECORD(_widgets, _dotWidgets, _leftArrowButton, _rightArrowButton, _closeButton)

protected:
  void Created() override;

private:
  static void Fill(TutorialWidget& page, const std::vector<PageData>& pages);
  /// Turns by this many pages, wrapping around.
  void Turn(int pages);

  std::vector<Handle<TutorialWidget>> _widgets;
  std::vector<Handle<TutorialDotWidget>> _dotWidgets;  // one for each page
  Handle<Button> _leftArrowButton;
  Handle<Button> _rightArrowButton;
  Handle<Button> _closeButton;
  size_t _currentWidgetIndex = 0;
  Subscriptions _subscriptions;
};

}  // namespace Features::Tutorial
