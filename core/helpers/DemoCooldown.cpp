/*
 * Empties an image from full over five seconds while its button cannot be pressed.
 */
#include "core/helpers/DemoCooldown.h"

#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"

namespace Core {

DESCRIBE(DemoCooldown)

Task<> DemoCooldown::Cooldown() {
  constexpr float Seconds = 5;
  _advancedButton->Interactable = false;
  _cooldownImage->FillAmount = 1;
  float elapsed = 0;
  while (elapsed < Seconds) {
    elapsed += Clock::Delta();
    // After 2 seconds the fill is 1 - 2 / 5 = 0.6.
    _cooldownImage->FillAmount = 1 - elapsed / Seconds;
    co_await NextFrame();
  }
  // The last frame can overshoot the five seconds and leave a negative fill.
  _cooldownImage->FillAmount = 0;
  _advancedButton->Interactable = true;
}

}  // namespace Core
