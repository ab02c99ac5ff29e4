#pragma once
#include "engine/ui/controls/Button.h"
#include "ui/builder/WidgetBase.h"

namespace Features::Settings {

/// A round button of the HUD that opens a window: the settings or the bag.
class SettingsButtonWidget : public UIBuilder::WidgetBase {
public:
  using SetupData = std::function<void()>;
  void Setup(const SetupData& onClick);

  RECORD(_button)

private:
  Handle<Button> _button;
  Subscriptions _subscriptions;
};

}  // namespace Features::Settings
