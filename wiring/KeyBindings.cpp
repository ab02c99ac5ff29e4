#include "wiring/KeyBindings.h"

namespace Wiring {

using namespace Engine;

std::vector<KeyFinger> DefaultKeyBindings() {
  constexpr Vector2 Up(0, 100), Right(100, 0);  // how far the stick is pushed
  // clang-format off
  return {
      {Key::W, "Joystick", Up},     {Key::Up, "Joystick", Up},
      {Key::S, "Joystick", -Up},    {Key::Down, "Joystick", -Up},
      {Key::A, "Joystick", -Right}, {Key::Left, "Joystick", -Right},
      {Key::D, "Joystick", Right},  {Key::Right, "Joystick", Right},
      {Key::Space, "Attack"}, {Key::E, "Interaction"},
      {Key::Digit1, "Skill1"}, {Key::Digit2, "Skill2"}, {Key::Digit3, "Skill3"}, {Key::Digit4, "Skill4"},
      // in windows
      {Key::Escape, "Close"}, {Key::Escape, "Cancel"}, {Key::Enter, "Accept"},
      {Key::Escape, "Blocker"},  // behind an open drop-down list
      {Key::Left, "Left"}, {Key::Right, "Right"},
      // in dialogs
      {Key::E, "Skip"}, {Key::Space, "Skip"}, {Key::Enter, "Skip"}, {Key::Escape, "Skip"}};
  // clang-format on
}

}  // namespace Wiring
