#pragma once
#include <random>

#include "Diary.h"
#include "Eyes.h"
#include "RandomTouches.h"

namespace Journey {

/// Somebody who touches anything anywhere, with several fingers at once and the keyboard, too. He turns the device and
/// looks away whenever he likes. Now and then somebody who knows how to play takes it out of his hands, so that he gets
/// to see the whole game.
class WildPlayer {
public:
  WildPlayer(const std::filesystem::path& folder, uint64_t seed)
      : _folder(folder), _random(seed), _touches(_random()), _diary(folder / "diary.md") {}

  /// Plays for so long, and tells now and then how much memory the game takes. Gives whether the log has stayed silent.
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
  /// Writes down which ones he has come upon.
  void LookAtWindows();
  void Move(Finger& finger, int64_t id);
  void Type();
  void TurnDevice();
  void LookAway();
  void Rest();

  /// Whether he does now what he does so often in a second.
  bool Likes(float timesInSecond);
  size_t Choose(size_t count);

  std::filesystem::path _folder;
  std::mt19937_64 _random;
  Wiring::RandomTouches _touches;
  Diary _diary;
  std::array<Finger, 3> _fingers;
};

}  // namespace Journey
