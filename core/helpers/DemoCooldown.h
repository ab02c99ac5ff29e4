#pragma once
#include "engine/ui/controls/Button.h"

namespace Core {

/// Disables a button for five seconds and shows the remaining time. No scene uses it.
class DemoCooldown : public Component {
public:
  void StartCooldown() { TasksWhileAlive().Run(Cooldown()); }

  RECORD(_advancedButton, _cooldownImage)

private:
  Task<> Cooldown();

  Handle<Button> _advancedButton;
  Handle<Image> _cooldownImage;
};

}  // namespace Core
