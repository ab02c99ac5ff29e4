#pragma once
#include "engine/ui/controls/Button.h"

namespace Features::UIControls {

/// Makes a button do this one thing, in place of what it did before. An empty action leaves it without any.
void BindClick(Button& button, Subscriptions& owner, std::function<void()> onClick);

}  // namespace Features::UIControls
