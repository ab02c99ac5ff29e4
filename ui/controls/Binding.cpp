/*
 * Clears a button's click event before subscribing, so that repeated binding does not stack
 * handlers.
 */
#include "ui/controls/Binding.h"

namespace Features::UIControls {

void BindClick(Button& button, Subscriptions& owner, std::function<void()> onClick) {
  button.Clicked.Clear();
  if (onClick) button.Clicked.Subscribe(owner, std::move(onClick));
}

}  // namespace Features::UIControls
