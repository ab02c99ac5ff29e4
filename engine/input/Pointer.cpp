#include "engine/input/Pointer.h"

#include "engine/input/Fingers.h"

namespace Engine {

namespace {

Finger pointer{0, FingerPhase::Cancelled, {}};

}  // namespace

Vector2 Pointer::Position() { return pointer.Position; }

bool Pointer::WentDown() { return pointer.Phase == FingerPhase::Down; }

bool Pointer::IsDown() { return pointer.Phase <= FingerPhase::Held; }

void Pointer::Advance() {
  const auto& fingers = Fingers::Now();
  auto same = std::ranges::find(fingers, pointer.Id, &Finger::Id);
  if (same != fingers.end()) {
    pointer = *same;
    return;
  }
  // The pointer only attaches to a finger that comes down, not to one that was the second until now.
  auto next = std::ranges::find_if(
      fingers, [](const Finger& finger) { return finger.Phase == FingerPhase::Down && !finger.IsKey; });
  if (next != fingers.end())
    pointer = *next;
  else
    pointer.Phase = FingerPhase::Cancelled;
}

}  // namespace Engine
