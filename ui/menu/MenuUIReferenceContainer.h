#pragma once
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/TextLabel.h"

namespace Features::Menu {

/// The parts of the menu's scene. No scene of the game uses it.
class MenuUIReferenceContainer : public Component {
public:
  Button& StartButton() { return *_startButton; }
  TextLabel& PlayerNameText() { return *_playerNameText; }
  TextLabel& PlayerLevelText() { return *_playerLevelText; }

  RECORD(_startButton, _playerNameText, _playerLevelText)

private:
  Handle<Button> _startButton;
  Handle<TextLabel> _playerNameText;
  Handle<TextLabel> _playerLevelText;
};

}  // namespace Features::Menu
