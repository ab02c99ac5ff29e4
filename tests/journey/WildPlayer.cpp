/*
 * Plays the game at random and counts the log lines that aren't plain information. Play splits the
 * time into evenings, each with a fresh UnseenGame. In an evening the regular Player has a short
 * turn, then GoSomewhere and Touch alternate. Random choices come from one seeded generator
 * through Likes and Choose, so adding or moving a call changes everything that follows for the
 * same seed.
 */
#include "WildPlayer.h"

#include <malloc.h>

#include "debug/panel/SlidingPanel.h"
#include "engine/base/Log.h"
#include "engine/input/Fingers.h"
#include "engine/input/Keys.h"
#include "engine/navigation/Navigation.h"
#include "engine/platform/Application.h"
#include "engine/platform/Screen.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/Clock.h"
#include "engine/tasks/Frame.h"
#include "Player.h"
#include "ui/builder/WindowBase.h"

/// AddressSanitizer has its own allocator.
extern "C" size_t __attribute__((weak)) __sanitizer_get_current_allocated_bytes();

namespace Journey {

namespace {
constexpr auto Source = Fingers::Source::Screen;
constexpr Vector2Int Forms[] = {{1280, 720}, {720, 1280}, {1600, 720}, {1024, 768}};

size_t AllocatedBytes() {
  // The symbol is weak, so its address is null unless the sanitizer is linked in. Otherwise the
  // sum covers the heap blocks in use and those mapped separately.
  if (__sanitizer_get_current_allocated_bytes) return __sanitizer_get_current_allocated_bytes();
  auto memory = mallinfo2();
  return memory.uordblks + memory.hblkhd;
}

/// The testers' panel answers nonsense with a warning.
bool SeesTestersPanel() {
  auto* panel = Scenes::FindFirst<Features::Debug::SlidingPanel>();
  // The panel counts as seen when its left edge is more than one unit inside the right edge of the
  // screen.
  return panel && RectTransform::Of(panel->GetObject()).BoxOnScreen().Min().x < Canvas::ScreenSize().x - 1;
}

}  // namespace

bool WildPlayer::Play(float minutes) {
  constexpr float Evening = 20 * 60;
  int complaints = 0;
  Subscriptions subscriptions;
  Log::OnLine().Subscribe(subscriptions, [&](const LogLine& line) {
    complaints += line.Kind != LogKind::Information && !SeesTestersPanel();
  });
  // The last evening is cut to fit: 50 minutes make 20, 20 and 10, unless one ends early.
  for (float end = minutes * 60; Clock::Time() < end;) PlayOneEvening(std::min(Clock::Time() + Evening, end));
  fmt::print("{:.0f} minutes, {} complaints\n", Clock::Time() / 60, complaints);
  return complaints == 0;
}

void WildPlayer::PlayOneEvening(float end) {
  constexpr float Help = 30, Turn = 90, Visit = 15;  // seconds
  bool isOver = false;
  {
    // The inner block destroys the game before the "no scene" report, which thus shows what stays
    // allocated without it, and before its user folder is removed.
    UnseenGame game({.User = _folder / "user", .Pictures = {}, .Seed = _random()});
    while (Clock::Time() < end && !Application::IsQuitting() && !isOver) {
      // The regular bot gets up to 30 seconds; only if he has arrived does the evening end here.
      isOver = Player(game, _diary).Play(Clock::Time() + Help) == Player::Outcome::Arrived;
      TellOfMemory(Scenes::MainName());
      for (float back = Clock::Time() + Turn; Clock::Time() < back && !Application::IsQuitting();) {
        GoSomewhere(game);
        Touch(Visit);
      }
      TellOfMemory(Scenes::MainName());
    }
  }
  TellOfMemory("no scene");
  // Otherwise the folder stays, and the next evening goes on with the same profile.
  if (isOver) std::filesystem::remove_all(_folder / "user");  // and from the beginning again
}

void WildPlayer::TellOfMemory(const std::string& scene) {
  constexpr size_t Megabyte = 1 << 20;
  fmt::print("{:.0f} minutes: {} MB in {}\n", Clock::Time() / 60, AllocatedBytes() / Megabyte, scene);
  std::fflush(stdout);
}

void WildPlayer::GoSomewhere(UnseenGame& game) {
  constexpr float Beside = 1.2f;
  constexpr int LongestWay = 100;  // tenths of a second
  Eyes eyes(game);
  if (!eyes.SeeHero()) return;
  std::vector<Vector3> places;
  for (const Being& somebody : eyes.People()) places.push_back(somebody.Place);
  for (const Thing& thing : eyes.Things()) places.push_back(thing.Place);
  if (eyes.Scene() == "Hub")
    for (const char* mark : {"Dungeon", "Shop", "Teacher", "Summon", "Sacrifice"}) places.push_back(eyes.MapMark(mark));
  // Choose needs at least one candidate.
  if (places.empty()) return;
  Vector3 place = places[Choose(places.size())];
  Hands hands(game);
  try {
    // At most 100 steps of 0.1 seconds, so he gives up after about 10 seconds. The path is sought
    // anew at each step, from where he is then.
    for (int i = 0; i < LongestWay && glm::distance(OnGround(place), OnGround(eyes.HeroPlace())) > Beside; i++) {
      NavPath path;
      Navigation::FindPath(eyes.HeroPlace(), place, path);
      // Heads for the second corner of the path, or straight for the place if there is none.
      hands.Push((path.Corners.size() > 1 ? path.Corners[1] : place) - eyes.HeroPlace());
      hands.Wait(0.1f);
    }
    hands.Rest();
    hands.Tap("Interaction");
  } catch (const Hands::Elsewhere&) {
  }
}

void WildPlayer::Touch(float seconds) {
  for (float end = Clock::Time() + seconds; Clock::Time() < end && !Application::IsQuitting();) {
    // The index serves as the finger's id, so its down, move and up events belong together.
    for (size_t i = 0; i < _fingers.size(); i++) Move(_fingers[i], int64_t(i));
    if (Likes(2)) Type();
    if (Likes(0.05f)) TurnDevice();
    if (Likes(0.05f)) LookAway();
    if (Likes(2)) LookAtWindows();
    Frame::Run(Step);
  }
  Rest();
}

void WildPlayer::LookAtWindows() {
  if (!_diary.HasBegun()) return;
  Scenes::VisitRoots([&](SceneObject& root) {
    for (auto* window : root.FindAllInChildren<Features::UIBuilder::WindowBase>())
      _diary.OpenWindow(window->GetObject().Name());
    return false;
  });
}

void WildPlayer::Move(Finger& finger, int64_t id) {
  if (!finger.IsDown) {
    if (!Likes(2)) return;
    finger = {true, _touches.ChoosePlace()};
    // Half of the touches stay where they began, the others drag towards a second place.
    finger.Target = Choose(2) ? finger.Place : _touches.ChoosePlace();
    return Fingers::Down(Source, id, finger.Place);
  }
  constexpr float Share = 0.2f;  // of the distance, per frame
  // Slows down as it nears the target: after five frames about a third of the way is left, as 0.8
  // to the fifth is 0.33.
  finger.Place = Lerp(finger.Place, finger.Target, Share);
  Fingers::Move(Source, id, finger.Place);
  if (!Likes(3)) return;
  finger.IsDown = false;
  // Choose(20) is 0 once in 20 times, and then the touch is cancelled instead of lifted.
  Choose(20) ? Fingers::Up(Source, id, finger.Place) : Fingers::Cancel(Source, id);
}

void WildPlayer::Type() {
  // Gives the values from 1 to F12 inclusive and leaves out 0. The key is toggled, so it can stay
  // down for many frames.
  Key key = Key(1 + Choose(size_t(Key::F12)));
  Keys::Change({key, !Keys::IsDown(key)});
  constexpr const char* Letters[] = {"a", "Z", "7", "-", " ", "\"", "{}", "\u00fc", "\u0416", "\u4e16"};
  if (Keys::IsWriting()) Keys::Write(Letters[Choose(std::size(Letters))]);
}

void WildPlayer::TurnDevice() { Screen::Set(Forms[Choose(std::size(Forms))], DotsPerInch); }

void WildPlayer::LookAway() {
  Application::SetFocus(false);
  // Up to 99 frames without focus, then half of the time one single step of up to 3599 seconds.
  for (size_t frames = Choose(100); frames > 0; frames--) Frame::Run(Step);
  if (Choose(2)) Frame::Run(double(Choose(3600)));  // as if the system had suspended the game
  Application::SetFocus(true);
}

void WildPlayer::Rest() {
  // Forgets the fingers here and cancels them in the input too; otherwise the two would disagree
  // at the next Touch. The screen returns to 1280 by 720, and a last frame runs with all this in
  // force.
  _fingers = {};
  Keys::ReleaseAll();
  Fingers::CancelAll();
  Screen::Set(Forms[0], DotsPerInch);
  Frame::Run(Step);
}

bool WildPlayer::Likes(float timesInSecond) {
  // With 0.02 seconds per frame, Likes(2) is true with a chance of 0.04, which over 50 frames
  // makes 2. Meant to be asked once per frame.
  return std::uniform_real_distribution<float>()(_random) < timesInSecond * Step;
}

// From 0 to count - 1. The count must not be 0, since the subtraction would wrap round.
size_t WildPlayer::Choose(size_t count) { return std::uniform_int_distribution<size_t>(0, count - 1)(_random); }

}  // namespace Journey
