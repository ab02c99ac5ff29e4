/*
 * Declares a window with three texts and two buttons, which leaves the reaction to a click to
 * whoever opens it.
 */
#pragma once
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/TextLabel.h"
#include "ui/builder/WindowBase.h"

namespace Features::Beta {

/// Thanks the player for reaching the end of the content.
class BetaEndWindow : public UIBuilder::WindowBase {
public:
  struct SetupData {
    std::string Title;
    std::string Description;
    std::string ButtonText;
    // Bound to the close button only.
    std::function<void()> OnClose;
  };

  void Setup(const SetupData& setupData, Canvas& canvas);

  // Raised by the action button; subscribers can be added once the window has been shown.
  Event<> OnAction;

  RECORD(_title, _description, _buttonText, _actionButton, _closeButton)

private:
  Handle<TextLabel> _title;
  Handle<TextLabel> _description;
  Handle<TextLabel> _buttonText;
  Handle<Button> _actionButton;
  Handle<Button> _closeButton;
  Subscriptions _subscriptions;
};

}  // namespace Features::Beta
