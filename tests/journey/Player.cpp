#include "Player.h"

#include <chrono>
#include <thread>

#include "engine/navigation/Navigation.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/Clock.h"
#include "ui/dialogs/BetaEndWindow.h"

namespace Journey {

using Features::Units::RuntimeStatId;

namespace {
constexpr float Moment = 0.1f;       // how long he does one thing before he looks again
constexpr float DrinkBelow = 0.45f;  // fraction of his health
constexpr float RestBelow = 0.6f;
constexpr float FleeBelow = 0.3f;
constexpr float ArmsLength = 1.5f;  // from where he uses things
constexpr const char* WaysOut[] = {"HomePortal", "DeeperPortal", "RedPortal", "Wound"};
}  // namespace

Player::Outcome Player::Play(float seconds) {
  _progressSince = Clock::Time();
  while (Clock::Time() < seconds) {
    if (IsStuck()) return Outcome::Stuck;
    if (!_eyes.SeeHero()) {
      _hands.Rest();
      ReadMessage();
      _game.Run(Moment);
      std::this_thread::sleep_for(std::chrono::milliseconds(20));  // disk and server run in real time
      continue;
    }
    try {
      if (IsOver()) return LookAround(), Outcome::Arrived;
      LiveOn();
    } catch (const Hands::Elsewhere&) {
    }
  }
  return _hasProgressed ? Outcome::TimeIsUp : Outcome::Stuck;
}

void Player::WatchProgress() {
  constexpr float Far = 5;  // metres
  const Vector3 place = _eyes.HeroPlace();
  const bool hasGained = std::exchange(_experience, _eyes.Experience()) != _eyes.Experience();
  if (!_progressPlace) _progressPlace = place;
  if (!hasGained || glm::distance(place, *_progressPlace) < Far) return;
  _progressPlace = place;
  _progressSince = Clock::Time();
  _hasProgressed = true;
}

bool Player::IsStuck() const {
  constexpr float Patience = 10 * 60;  // seconds
  return Clock::Time() - _progressSince > Patience;
}

bool Player::IsOver() { return _isFarewellSaid && _eyes.CanPress("Inventory") && _eyes.Errands().empty(); }

void Player::LiveOn() {
  struct Aim {
    const char* Name;
    bool (Player::*Pursue)();
  };
  constexpr Aim Aims[] = {{"reading", &Player::AnswerWindows}, {"drinking", &Player::Drink},
                          {"fleeing", &Player::Flee},          {"fighting", &Player::Fight},
                          {"resting", &Player::Rest},          {"gathering", &Player::TakeThings},
                          {"dressing", &Player::Dress},        {"running errands", &Player::DoErrands},
                          {"exploring", &Player::Explore},     {"leaving", &Player::Leave}};
  LookAround();
  for (const Aim& aim : Aims)
    if ((this->*aim.Pursue)()) return Wonder(aim.Name);
  // A few steps to some side, and he looks again.
  _hands.Push(FromAxis(Up, 50 * Clock::Time()) * Forward);
  _hands.Wait(Moment);
  Wonder("strolling about");
}

void Player::Wonder(const char* aim) {
  constexpr float Long = 60;                                   // seconds
  bool isLost = Clock::Time() - _diary.LastLine() > 2 * Long;  // between several aims
  if (_aim != aim && !isLost) {
    _aim = aim;
    _aimSince = Clock::Time();
  } else if (isLost || Clock::Time() - std::max(_aimSince, _diary.LastLine()) > Long) {
    Vector3 place = _eyes.HeroPlace();
    _diary.Write(fmt::format("I have been {} for a minute, at {:.1f}, {:.1f}", aim, place.x, place.z));
  }
}

void Player::LookAround() {
  if (!_body) {
    _hands.Wait(0.5f);  // until the fade-in has ended
    _body = _eyes.HeroBody();
    ArriveSomewhere();
  }
  if (!_isFarewellSaid && Scenes::FindFirst<Features::Beta::BetaEndWindow>()) {
    _isFarewellSaid = true;
    _diary.Meet("farewell", "the farewell of the game");
  }
  _ground->Look(_eyes.HeroPlace());
  Diary::Dungeon& dungeon = _diary.Now();
  dungeon.LowestHealth = std::min(dungeon.LowestHealth, _eyes.Health());
  for (const Being& enemy : _eyes.Enemies())
    _diary.Meet("enemy " + enemy.Name, fmt::format("an enemy: {}", enemy.Name));
  if (_eyes.Scene() == "Hub")
    for (const Being& somebody : _eyes.People()) {
      _people[somebody.Name.substr(0, somebody.Name.find(','))] = somebody.Place;  // "Osric, elder"
      _diary.Meet("person " + somebody.Name, fmt::format("somebody: {}", somebody.Name));
    }
  for (const Thing& thing : _eyes.Things()) {
    if (std::ranges::count(WaysOut, thing.Type)) _waysOut[thing.Type] = thing.Place;
    if (thing.IsLoot) _diary.Meet("thing " + thing.Name, fmt::format("a thing to take: {}", thing.Name));
  }
  if (int level = _eyes.Level(); level > _level) _diary.Write(fmt::format("Level {}", _level = level));
  if (auto quests = _eyes.Quests(); quests != _quests && _eyes.CanPress("Inventory")) {
    for (const std::string& quest : _quests)
      if (!std::ranges::count(quests, quest)) _diary.Now().Steps.push_back(quest);
    _quests = quests;
  }
  WatchProgress();
  auto errands = _eyes.Errands();
  for (std::string& errand : errands) errand = errand.substr(0, errand.rfind(" ("));  // without the progress count
  if (errands != _errands) {
    for (const std::string& errand : errands)
      if (!std::ranges::count(_errands, errand)) _diary.Write(fmt::format("To do: {}", errand));
    _errands = errands;
  }
}

void Player::WatchPurse() {
  using Backend::Shared::Services::Inventory::PlayerInventoryService;
  auto& belongings = _game.Get<PlayerInventoryService>();
  belongings.ItemTypeAdded.Subscribe(_subscriptions, [this](const Text& type, int64_t count) {
    if (type == "coin") _diary.Now().Earned += count;
  });
  belongings.ItemTypeRemoved.Subscribe(_subscriptions, [this](const Text& type, int64_t count) {
    if (type == "coin") _diary.Now().Spent += count;
  });
}

void Player::ArriveSomewhere() {
  _place = _eyes.PlaceName();
  _start = _eyes.HeroPlace();
  _ground.emplace(_eyes);
  _tries.clear();
  _talks.clear();
  _ways.clear();
  _waysOut.clear();
  _isShoppingDone = false;
  _diary.Arrive(_place);
  if (!_diary.HasBegun()) WatchPurse();
  if (_eyes.Scene() != "Hub" || !_diary.HasBegun()) _diary.Enter(_place, _eyes.Level());
  _diary.Meet("place " + _place, "a place");
  if (_eyes.Scene() != "Hub")
    for (const auto& good : _belongings.Goods()) _searches[good.Name] += _eyes.IsWanted(good.Name);
  // Behind him lies the way by which he came.
  constexpr float Back = 7;
  if (_eyes.Scene() == "Dungeon") _ground->Avoid(_eyes.HeroPlace() - _eyes.HeroForward() * Back, Back - 1);
}

void Player::ReadMessage() {
  if (std::string message = Eyes::Message(); !message.empty())
    _diary.Meet("message " + message, fmt::format("the game says: {}", message));
  if (std::string speech = Eyes::Speech(); !speech.empty() && _heard.insert(speech).second) _diary.Write(speech);
}

bool Player::AnswerWindows() {
  ReadMessage();
  for (const char* button : {"Skip", "Accept", "Close"})
    if (_eyes.CanPress(button)) {
      if (_eyes.IsDead()) _diary.Write("I have died.");
      _hands.ReleaseStick();
      _hands.Tap(button);
      _hands.Wait(0.3f);
      return true;
    }
  return _eyes.IsDead() || !_hands.FindsStick() ? (_hands.ReleaseStick(), _hands.Wait(Moment), true) : false;
}

bool Player::Drink() {
  if (_eyes.Health() > DrinkBelow) return false;
  std::string potion = _eyes.Potion(RuntimeStatId::Health);
  if (potion.empty() || !_eyes.CanPress(potion)) return false;
  _diary.Write(fmt::format("A potion, with {:.0f}% of my health", _eyes.Health() * 100));
  _diary.Now().Potions++;
  _hands.Tap(potion);
  return true;
}

/// Without a potion he runs back to where he came from, and leaves the enemies to his mercenaries.
bool Player::Flee() {
  float health = _eyes.Health();
  bool wasFleeing = std::exchange(_isFleeing, health < (_isFleeing ? RestBelow : FleeBelow));
  if (!_isFleeing || _eyes.Enemies().empty()) return false;
  if (!wasFleeing) _diary.Write(fmt::format("I flee, with {:.0f}% of my health", health * 100));
  _hands.LetGo();
  return glm::distance(_start, _eyes.HeroPlace()) > 2 && WalkTowards(_start);
}

bool Player::Fight() {
  auto enemies = _eyes.Enemies();
  std::stable_partition(enemies.begin(), enemies.end(),
                        [](const Being& being) { return being.WakesTheFallen; });  // or it never ends
  for (const Being& enemy : enemies) {
    bool isInReach = enemy.Distance < _eyes.Reach() * 0.9f;
    if (!isInReach) _struck = {};
    if (!isInReach || (IsStruckInVain(enemy) && enemy.Distance > 0.3f)) {
      _hands.LetGo();
      if (WalkTowards(enemy.Place)) return true;
      continue;
    }
    _hands.ReleaseStick();
    for (int slot = 0; slot < 4; slot++)
      if (_eyes.CanUseSkill(slot)) _hands.Tap(fmt::format("Skill{}", slot + 1));
    _hands.Hold("Attack");
    _hands.Wait(Moment);
    return true;
  }
  _hands.LetGo();
  return false;
}

bool Player::IsStruckInVain(const Being& enemy) {
  constexpr float Patience = 3;  // seconds
  if (enemy.Id != _struck.Id || enemy.Health < _struck.Health) {
    _struck = enemy;
    _struckSince = Clock::Time();
  }
  return Clock::Time() - _struckSince > Patience;
}

bool Player::Rest() {
  if (_eyes.Health() > RestBelow) return false;
  _hands.ReleaseStick();
  _hands.Wait(1);
  return true;
}

bool Player::TakeThings() {
  for (const Thing& thing : _eyes.Things())
    if ((thing.IsLoot || thing.Type == "Chest" || _eyes.IsWanted(thing.Name)) && Use(thing)) return true;
  return false;
}

bool Player::Use(const Thing& thing) {
  constexpr int Patience = 5;
  if (_tries[thing.Id] >= Patience) return false;
  if (glm::length(OnGround(thing.Place - _eyes.HeroPlace())) > ArmsLength) {
    constexpr int LongestWay = 200;  // moments
    if (_ways[thing.Id]++ < LongestWay && WalkTowards(thing.Place)) return true;
    _tries[thing.Id] = Patience;
    return false;
  }
  if (_tries[thing.Id]++ > 0) StepCloser(thing);
  _hands.ReleaseStick();
  _hands.Tap("Interaction");
  _hands.Wait(0.4f);
  return true;
}

void Player::StepCloser(const Thing& thing) {
  constexpr float Beside = 0.8f;  // metres
  auto distanceTo = [this](Vector3 place) { return glm::length(OnGround(place - _eyes.HeroPlace())); };
  for (const Thing& grave : _eyes.Things()) {
    if (grave.Type != "DeadMercenary" || distanceTo(grave.Place) > distanceTo(thing.Place)) continue;
    const Vector3 farSide = thing.Place + Normalize(OnGround(thing.Place - grave.Place)) * Beside;
    const float end = Clock::Time() + 2;
    while (Clock::Time() < end && distanceTo(farSide) > 0.4f && WalkTowards(farSide)) continue;
    return;
  }
  _hands.Push(thing.Place - _eyes.HeroPlace());
  _hands.Wait(Moment);
}

bool Player::Dress() {
  auto isNew = [&](const Belongings::Piece& piece) { return !_judged.contains(piece.Id); };
  if (std::ranges::none_of(_belongings.Bag(), isNew) || !_hands.Tap("Inventory")) return false;
  _hands.ReleaseStick();
  _hands.Wait(0.5f);
  for (const auto& piece : _belongings.Bag()) {
    if (!_judged.insert(piece.Id).second) continue;
    double before = _belongings.Strength();
    auto worn = _belongings.Worn();
    _hands.Drag(piece.Tile, piece.Slot);
    if (_belongings.Strength() > before) {
      _diary.Write(fmt::format("I put on: {}", piece.Name));
      continue;
    }
    for (const auto& old : worn) {
      auto now = _belongings.Worn();
      if (!std::ranges::count(now, old.Id, &Belongings::Piece::Id)) _hands.Drag(old.Tile, old.Slot);
    }
  }
  CloseWindows();
  return true;
}

bool Player::Explore() {
  constexpr float Patience = 30;  // seconds
  auto edge = _ground->FindEdge(_eyes.HeroPlace());
  if (!edge) return false;
  if (edge != _edge) {
    _edge = edge;
    _edgeSince = Clock::Time();
  }
  if (!WalkTowards(*edge) || Clock::Time() - _edgeSince > Patience) _ground->GiveUp(*edge);
  return true;
}

bool Player::Leave() {
  for (const char* type : WaysOut)
    if (auto way = _waysOut.find(type); way != _waysOut.end()) {
      // When his hand found something else, he goes nearer before he tries again.
      float reach = std::max(ArmsLength - 0.3f * float(_tries[type]), 0.3f);
      if (glm::distance(OnGround(way->second), OnGround(_eyes.HeroPlace())) > reach) return WalkTowards(way->second);
      _tries[type]++;
      _hands.ReleaseStick();
      _hands.Tap("Interaction");
      _hands.Wait(0.5f);
      return true;
    }
  // He has been everywhere: the way out must have opened behind his back.
  _ground.emplace(_eyes);
  return false;
}

bool Player::WalkTowards(Vector3 place) {
  constexpr float Patience = 0.6f;  // seconds
  Vector3 hero = _eyes.HeroPlace();
  NavPath path;
  Navigation::FindPath(hero, place, path);
  if (path.Status == PathStatus::Invalid || path.Corners.size() < 2) return false;
  if (path.Status == PathStatus::Partial && glm::distance(OnGround(path.Corners.back()), OnGround(place)) > ArmsLength)
    return false;
  // The next corner that he doesn't stand on already.
  size_t next = 1;
  while (next + 1 < path.Corners.size() && glm::length(OnGround(path.Corners[next] - hero)) < 0.5f) next++;
  _hands.Push(path.Corners[next] - hero);
  _hands.Wait(Moment);

  constexpr float Pause = 0.5f;  // after which this is a new walk
  bool isNew = Clock::Time() - _lastStep > Pause;
  _lastStep = Clock::Time();
  if (isNew || glm::distance(_eyes.HeroPlace(), _lastPlace) > 0.5f) {
    _lastPlace = _eyes.HeroPlace();
    _lastProgress = Clock::Time();
  } else if (Clock::Time() - _lastProgress > Patience) {
    StepAside(path.Corners[next] - hero);
  }
  return true;
}

bool Player::WalkTo(Vector3 place, float distance) {
  constexpr float Patience = 60;
  float start = Clock::Time();
  for (int i = 0; i < 20 && !_hands.FindsStick(); i++) _hands.Wait(Moment);  // a window fades out
  while (glm::length(OnGround(place - _eyes.HeroPlace())) > distance) {
    if (Clock::Time() - start > Patience || !_hands.FindsStick() || !WalkTowards(place)) return false;
    LookAround();
  }
  _hands.ReleaseStick();
  return true;
}

void Player::CloseWindows() {
  if (auto* window = Scenes::FindFirst<Features::UIBuilder::WindowBase>())
    _diary.OpenWindow(window->GetObject().Name());
  for (int tries = 0; tries < 5 && _eyes.CanPress("Close"); tries++) {
    _hands.Tap("Close");
    _hands.Wait(0.5f);
  }
}

void Player::StepAside(Vector3 way) {
  constexpr int Long = 5;  // steps, after which it is worth a line
  Vector3 place = _eyes.HeroPlace();
  if (glm::distance(place, _lastPlace) > 2) _sideSteps = 0;
  if (++_sideSteps % Long == 0) _diary.Write(fmt::format("I can't get on at {:.1f}, {:.1f}", place.x, place.z));
  _hands.ReleaseStick();  // the thumb may have come down on something else
  _hands.Wait(0.04f);
  Vector3 side(way.z, 0, -way.x);
  _hands.Push(_sideSteps % 2 ? side : -side);
  _hands.Wait(0.2f * float(1 + _sideSteps % Long));
  _lastProgress = Clock::Time();
}

}  // namespace Journey
