#pragma once
#include "Belongings.h"
#include "Diary.h"
#include "Eyes.h"
#include "Hands.h"
#include "SeenGround.h"

namespace Journey {

/// A bot that plays the game. He knows only what Eyes shows and what he remembers, and acts only through Hands.
class Player {
public:
  Player(UnseenGame& game, Diary& diary) : _game(game), _diary(diary), _eyes(game), _hands(game), _belongings(game) {}

  enum class Outcome { Arrived, TimeIsUp, Stuck };

  /// Plays until the story is told, the time is up, or he has made no progress for a long time. He also counts as
  /// stuck when the time is up and he has made none at all.
  Outcome Play(float seconds);

private:
  /// Whether the game's closing window has been shown and no quest is open.
  bool IsOver();
  /// Progress is experience that he gains at a new place: his mercenaries also kill when he cannot move.
  void WatchProgress();
  bool IsStuck() const;
  void LiveOn();
  /// Logs when he pursues one aim for too long.
  void Wonder(const char* aim);

  // His aims, the most urgent one first. Each does one step, or returns false when it doesn't apply.
  bool AnswerWindows();
  void ReadMessage();
  bool Drink();
  bool Flee();
  bool Fight();
  /// Whether his attacks do no damage, for example against a dome. He then walks up to the target.
  bool IsStruckInVain(const Being& enemy);
  bool Rest();
  bool TakeThings();
  bool Dress();
  bool DoErrands();
  bool Explore();
  bool Leave();

  // What he does in town. Each is done once in a visit.
  bool TalkToWanted();
  void TryArena();
  void Learn();
  void SpendPoints();
  void LearnSkills();
  void ReadGuide();
  void ReadNotices();
  void Trade();
  void Sell();
  void BuyForErrands();
  void Buy(const Text& itemType, int64_t wanted);
  void GoDown();

  // His mercenaries, in town as well.
  void Hire();
  void Arrange();
  void Train();
  int64_t CountFallenFriends();

  /// Notices what has changed since the last call, and logs it.
  void LookAround();
  void ArriveSomewhere();
  void WatchPurse();

  /// Goes on for a moment towards a place. False when there is no way.
  bool WalkTowards(Vector3 place);
  /// Walks all the way, unless something comes between. Returns whether he arrived.
  bool WalkTo(Vector3 place, float distance);
  /// Goes to somebody or something in town, turns to it and listens until nobody speaks any more.
  bool Visit(Vector3 place);
  void Listen();
  void CloseWindows();
  /// Walks up to something and uses it. Returns false when he gives up.
  bool Use(const Thing& thing);
  /// For when the button took something nearer. A grave stays, so he walks to the side that faces away from it.
  void StepCloser(const Thing& thing);
  /// Sidesteps an obstacle.
  void StepAside(Vector3 way);

  UnseenGame& _game;
  Diary& _diary;
  Eyes _eyes;
  Hands _hands;
  Belongings _belongings;

  std::string _aim;  // what he is doing
  float _aimSince = 0;
  std::optional<SeenGround> _ground;
  std::string _place;
  Vector3 _start{0};  // where he came in
  bool _isFleeing = false;
  Handle<Transform> _body;  // each scene gives him another one
  int _level = 1;
  int _experience = 0;
  std::optional<Vector3> _progressPlace;
  float _progressSince = 0;
  bool _hasProgressed = false;
  std::vector<std::string> _quests;
  std::vector<std::string> _errands;
  bool _isFarewellSaid = false;
  bool _hasReadGuide = false;
  std::set<std::string> _heard;            // what somebody has said to him
  std::set<Text> _judged;                  // pieces of equipment that he has tried on
  std::map<std::string, Vector3> _people;  // in town, by name
  std::map<std::string, int> _talks;       // by name and errand
  std::map<std::string, int> _searches;    // for what a quest wants: in how many dungeons he has looked
  bool _isShoppingDone = false;            // in this visit
  std::map<Text, int> _tries;              // how often he has tried to take something
  std::map<Text, int> _ways;               // how long he has walked towards something
  std::map<Text, Vector3> _waysOut;        // portals that he has seen, by type
  Being _struck;                           // his target, as it was when it last took damage
  float _struckSince = 0;
  std::optional<Vector3> _edge;  // the edge of the explored area that he is heading for
  float _edgeSince = 0;
  Vector3 _lastPlace{0};  // his position at the last check for being stuck
  float _lastProgress = 0;
  float _lastStep = 0;
  int _sideSteps = 0;
  Subscriptions _subscriptions;
};

}  // namespace Journey
