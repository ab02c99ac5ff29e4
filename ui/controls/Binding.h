#pragma once
#include "engine/ui/controls/Button.h"

namespace Features::UIControls {

/// Replaces a button's click handlers with this callback. An empty callback leaves it without any.
void BindClick(Button& button, Subscriptions& owner, std::function<void()> onClick);

}  // namespace Features::UIControls
