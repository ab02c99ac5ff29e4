/*
 * Passes a grab or a release on to every hand of the bundle and runs the matching particles.
 */
#include "world/boss/UterusHands.h"

#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"
#include "engine/tasks/Wait.h"

namespace Features::Bosses {

DESCRIBE(UterusHands)

void UterusHands::Hold(Transform& target, float seconds) {
  for (const auto& hand : _hands) hand->Hold(&target);
  _holdRing->StartLifetime = seconds;
  _holdRing->Play();
}

Task<> UterusHands::PlayDestroyAnimation() {
  constexpr float Seconds = 3, SinkingSpeed = 6;
  _earth->Stop();
  Handle self = this;
  for (float time = 0; time < Seconds; time += Clock::Delta()) {
    co_await NextFrame();
    if (!self) co_return;
    for (const auto& hand : _hands) {
      hand->Hold(nullptr);
      // Lowers the centre of the bobbing, not the position itself, which BossHand recomputes each
      // frame. Three seconds at 6 per second sink it by about 18.
      hand->HeightOffset -= SinkingSpeed * Clock::Delta();
    }
  }
}

}  // namespace Features::Bosses
