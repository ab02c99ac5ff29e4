#include "engine/input/KeyFingers.h"

#include "engine/input/Fingers.h"
#include "engine/input/Keys.h"

namespace Engine {

KeyFingers::KeyFingers(const std::vector<KeyFinger>& keys, Finder find) : _find(std::move(find)) {
  for (const KeyFinger& key : keys) _elements[key.Element].Keys.push_back(key);
}

void KeyFingers::Advance() {
  constexpr auto source = Fingers::Source::Keys;
  int64_t finger = 0;
  for (auto& [name, element] : _elements) {
    finger++;
    bool isHeld = false, comesDown = false;
    Vector2 offset(0);
    for (const KeyFinger& key : element.Keys) {
      if (Keys::IsWriting() || !Keys::IsDown(key.Which)) continue;
      isHeld = true;
      offset += key.Offset;
      comesDown |= Keys::WentDown(key.Which) || key.Offset != Vector2(0);  // a stick needs no fresh key press
    }
    if (!isHeld) {
      element.IsMeant = false;
      if (std::exchange(element.IsPressed, false)) Fingers::Up(source, finger, element.Position);
      continue;
    }
    // The finger comes down on the centre and moves from there: a stick measures its offset from the press.
    auto position = _find(name, element.IsPressed ? offset : Vector2(0));
    if (!position) {
      if (std::exchange(element.IsPressed, false)) Fingers::Cancel(source, finger);
      continue;
    }
    element.IsMeant |= comesDown;
    if (!element.IsMeant) continue;
    element.Position = *position;
    if (std::exchange(element.IsPressed, true))
      Fingers::Move(source, finger, *position);
    else
      Fingers::Down(source, finger, *position);
  }
}

}  // namespace Engine
