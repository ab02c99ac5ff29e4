#pragma once
#include "UnseenGame.h"

namespace Journey {

/// Two thumbs on the screen: one on the stick, the other on everything else.
class Hands {
public:
  explicit Hands(UnseenGame& game) : _game(game) {}

  /// Thrown when the scene changes, which aborts whatever he was doing.
  struct Elsewhere {};

  /// Like everything that takes time, throws Elsewhere when the scene changes meanwhile.
  void Wait(float seconds);
  /// Presses an element and lets it go. False when no finger could reach it.
  bool Tap(const std::string& element);
  /// Drags from one element to another.
  bool Drag(const std::string& from, const std::string& to);
  bool Drag(const std::string& from, Vector2 to);

  /// Holds a button from now on, or lets go of the one that was held.
  void Hold(const std::string& button);
  void LetGo();

  /// Whether there is a stick to push.
  bool FindsStick() { return _stick || PlaceForThumb(); }
  /// Pushes the stick into a direction of the world, from now on.
  void Push(Vector3 way);
  void ReleaseStick();
  /// Takes both thumbs off the screen.
  void Rest();

private:
  enum Thumb : int64_t { Left = 1, Right };
  bool Grab(const std::string& element);
  void Slide(Vector2 to);
  /// A point in the joystick's area that is not covered, for example by a name label.
  static std::optional<Vector2> PlaceForThumb();

  UnseenGame& _game;
  std::optional<Vector2> _stick;  // where the left thumb went down
  std::string _held;
  Vector2 _right{0};
};

}  // namespace Journey
