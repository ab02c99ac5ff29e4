#pragma once
#include "engine/platform/SystemEvents.h"

namespace Engine {

/// A key that presses the user interface.
struct KeyFinger {
  Key Which = Key::None;
  std::string Element;  // by the name that the game gives it
  Vector2 Offset{0};    // from the middle of the element, in its own units
};

/// Keyboard control of the touch interface: a held key is a finger on an element. Keys of one element add up to one
/// finger, so that four of them push a stick while the mouse presses a button. As a finger does, a key presses only
/// what is there when it comes down: the key press that ends a dialogue doesn't start the next one.
class KeyFingers {
public:
  /// The screen position of a point given as an offset from an element's centre; none while the element cannot be
  /// pressed.
  using Finder = std::function<std::optional<Vector2>(const std::string& element, Vector2 offset)>;

  KeyFingers(const std::vector<KeyFinger>& keys, Finder find);

  /// Puts, moves and lifts the fingers of the keys that are held, once a frame.
  void Advance();

private:
  struct Element {
    std::vector<KeyFinger> Keys;
    bool IsMeant = false;  // it was there when its key came down
    bool IsPressed = false;
    Vector2 Position{0};
  };

  std::map<std::string, Element> _elements;
  Finder _find;
};

}  // namespace Engine
