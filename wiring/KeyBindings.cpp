#include "wiring/KeyBindings.h"

namespace Wiring {

using namespace Engine;

std::vector<KeyFinger> DefaultKeyBindings() {
  constexpr float Push = 100;  // of the stick
  std::vector<KeyFinger> keys;
  for (auto [key, direction] : {std::pair(Key::W, Vector2(0, Push)), std::pair(Key::Up, Vector2(0, Push)),
                                std::pair(Key::S, Vector2(0, -Push)), std::pair(Key::Down, Vector2(0, -Push)),
                                std::pair(Key::A, Vector2(-Push, 0)), std::pair(Key::Left, Vector2(-Push, 0)),
                                std::pair(Key::D, Vector2(Push, 0)), std::pair(Key::Right, Vector2(Push, 0))})
    keys.push_back({key, "Joystick", direction});
  for (auto [key, element] :
       {std::pair(Key::Space, "Attack"), std::pair(Key::E, "Interaction"), std::pair(Key::Digit1, "Skill1"),
        std::pair(Key::Digit2, "Skill2"), std::pair(Key::Digit3, "Skill3"), std::pair(Key::Digit4, "Skill4"),
        // in windows
        std::pair(Key::Escape, "Close"), std::pair(Key::Escape, "Cancel"), std::pair(Key::Enter, "Accept"),
        std::pair(Key::Left, "Left"), std::pair(Key::Right, "Right"), std::pair(Key::E, "Skip"),
        std::pair(Key::Space, "Skip"), std::pair(Key::Enter, "Skip"), std::pair(Key::Escape, "Skip")})
    keys.push_back({key, element});
  return keys;
}

}  // namespace Wiring
