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
    keys.push_back({key, "JoystickRect", direction});
  keys.push_back({Key::Space, "Attack"});
  keys.push_back({Key::E, "Interaction"});
  keys.push_back({Key::Digit1, "Skill1"});
  keys.push_back({Key::Digit2, "Skill2"});
  keys.push_back({Key::Digit3, "Skill3"});
  keys.push_back({Key::Digit4, "Skill4"});
  return keys;
}

}  // namespace Wiring
