#pragma once
#include <random>

#include "Diary.h"
#include "Eyes.h"
#include "RandomTouches.h"

namespace Journey {

/// A monkey tester: touches anything anywhere, with several fingers at once, and uses the keyboard too. He rotates the
/// device and takes the focus away at random. Now and then the regular bot takes over, so that the whole game is
/// covered.
class WildPlayer {
public:
  WildPlayer(const std::filesystem::path& folder, uint64_t seed)
      : _folder(folder), _random(seed), _touches(_random()), _diary(folder / "diary.md") {}

  /// Plays for this long and reports the memory use now and then. Returns whether the log stayed free of warnings and
  /// errors.
  bool Play(float minutes);

private:
  struct Finger {
    bool IsDown = false;
    Vector2 Place{0};
    Vector2 Target{0};
  };

  void PlayOneEvening(float end);
  static void TellOfMemory(const std::string& scene);

  /// Leads the hero to somebody or something that he sees, and turns to it.
  void GoSomewhere(UnseenGame& game);
  void Touch(float seconds);
  /// Logs the windows that he has opened.
  void LookAtWindows();
  void Move(Finger& finger, int64_t id);
  void Type();
  void TurnDevice();
  void LookAway();
  void Rest();

  /// Returns true at random, on average this many times a second.
  bool Likes(float timesInSecond);
  size_t Choose(size_t count);

  std::filesystem::path _folder;
  std::mt19937_64 _random;
  Wiring::RandomTouches _touches;
  Diary _diary;
  std::array<Finger, 3> _fingers;
};

}  // namespace Journey
