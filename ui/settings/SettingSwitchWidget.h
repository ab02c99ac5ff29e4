#pragma once
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/TextLabel.h"

namespace Features::Settings {

/// One choice of a switch.
struct SettingButton {
  struct SetupData {
    std::string Title;
    std::function<void()> Callback;
    bool Active = false;
  };

  Handle<TextLabel> Title;
  Handle<Engine::Button> Button;
  Handle<SceneObject> ActiveRoot;  // shown while this is the choice
  RECORD(Title, Button, ActiveRoot)
};

/// A row of the settings: what it is about, and a button for each choice.
class SettingSwitchWidget : public Component {
public:
  struct SetupData {
    std::string Title;
    std::vector<SettingButton::SetupData> Buttons;
  };

  void Setup(const SetupData& setupData);
  void OnActiveUpdated(int activeButton);

  RECORD(_title, _buttons)

private:
  Handle<TextLabel> _title;
  std::vector<SettingButton> _buttons;
  Subscriptions _subscriptions;
};

}  // namespace Features::Settings
