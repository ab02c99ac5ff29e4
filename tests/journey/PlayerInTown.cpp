/*
 * Gives the bot its turns in the town scene "Hub". Each call of DoErrands does one thing: talk to
 * somebody whom an errand calls for, otherwise make one shopping round, otherwise set off for the
 * dungeon. The round's steps mostly walk to a map mark through Visit, tap and drag in the window
 * that opens there, then call CloseWindows. Success is judged by reading the game's models or the
 * belongings again after a tap, and what has changed goes into the diary. Trade comes before the
 * steps that spend coins and revive tokens, so the order of the round matters.
 */
#include "engine/base/EnumNames.h"
#include "mercenaries/roster/IReadOnlyMercenariesModel.h"
#include "Player.h"
#include "skills/learning/IReadOnlyPlayerStatsModel.h"
#include "skills/learning/IReadOnlySkillsModel.h"

namespace Journey {

using namespace Features;
using Features::Player::Skills::SkillType;
using Features::Player::Skills::Model::IReadOnlyPlayerStatsModel;
using Features::Player::Skills::Model::IReadOnlySkillsModel;

namespace {
constexpr float Beside = 1.9f;  // from where he talks to somebody
constexpr int64_t PotionsWanted = 8;

/// Whether an errand leads to somebody, and not only to what is his: "Talk to Osric", but not "Find Odo's knife".
bool Names(const std::string& errand, const std::string& somebody) {
  // In "Find Odo's knife" the name starts at 5 and is 3 long, so the characters at 8 are "'s" and
  // the errand doesn't count. In "Talk to Osric" nothing follows the name, so it does.
  size_t name = errand.find(Eyes::Stem(somebody));
  return name != std::string::npos && errand.compare(name + somebody.size(), 2, "'s") != 0;
}
}  // namespace

bool Player::DoErrands() {
  if (_eyes.Scene() != "Hub") return false;
  if (TalkToWanted()) return true;
  // The flag is set before the round starts, so the next call goes on to the dungeon even if some
  // step here gave up early.
  if (!std::exchange(_isShoppingDone, true)) {
    ReadGuide();
    if (_eyes.CanPress("NewLevel")) Learn();
    ReadNotices();
    // Sells first, which brings coins for Hire, and buys the revive tokens that Train uses up.
    Trade();
    Hire();
    // After Hire, so that new friends are already in the reserve, and before Train, which works on
    // the team as it stands then.
    Arrange();
    Train();
    return true;
  }
  GoDown();
  return true;
}

bool Player::TalkToWanted() {
  for (const std::string& errand : _eyes.Errands()) {
    // The counter rises only for an errand that names this person, and it rises even if Visit
    // fails. After two attempts the errand no longer holds him back, so he can't stay in town for
    // ever over one conversation.
    for (const auto& [name, place] : _people)
      if (Names(errand, name) && _talks[errand + name]++ < 2 && Visit(place)) {
        if (_eyes.CanPress("Enter")) TryArena();
        CloseWindows();
        return true;
      }
    // Somebody whom he hasn't met yet: he looks for him.
    if ((errand.starts_with("Talk to") || errand.starts_with("Поговори с")) && _talks[errand]++ < 600 && Explore())
      return true;
  }
  return false;
}

/// Tries to enter the arena when its window is open.
void Player::TryArena() {
  _hands.Tap("Enter");
  _hands.Wait(0.5f);
  _hands.Tap("Accept");
  _hands.Wait(1);
}

// False means that he didn't get there or had nothing to interact with; callers then leave without
// closing any window. True means that the conversation, if there was one, has been skipped
// through.
bool Player::Visit(Vector3 place) {
  if (!WalkTo(place, Beside)) return false;
  _hands.Wait(0.3f);
  if (!_hands.Tap("Interaction")) return false;
  _hands.Wait(0.5f);
  Listen();
  return true;
}

void Player::Listen() {
  // Reads before the tap, because Skip moves on from the message. IsStuck ends the loop if the
  // button stays pressable for good.
  while (_eyes.CanPress("Skip") && !IsStuck()) {
    ReadMessage();
    _hands.Tap("Skip");
    _hands.Wait(0.3f);
  }
  _hands.Wait(0.5f);
}

void Player::Learn() {
  if (!Visit(_eyes.MapMark("Teacher"))) return;
  SpendPoints();
  LearnSkills();
  CloseWindows();
}

void Player::SpendPoints() {
  using Units::StatId;
  _hands.Tap("Stats");
  auto& stats = _game.Get<IReadOnlyPlayerStatsModel>();
  // Strength gets every second point. Six points, one per tap, give Strength 3, Constitution 2 and
  // Intelligence 1.
  constexpr StatId Order[] = {StatId::Strength, StatId::Constitution, StatId::Strength, StatId::Intelligence};
  std::map<std::string, int> spent;
  // The limit of 100 ends the loop when taps fail or don't use up a point.
  for (int i = 0; stats.StatPoints().Value() > 0 && i < 100; i++) {
    std::string name(EnumName(Order[i % 4]));
    if (_hands.Tap(name)) spent[name]++;
  }
  for (const auto& [name, points] : spent) _diary.Write(fmt::format("{} more {}", points, name));
}

void Player::LearnSkills() {
  auto& lessons = _game.Get<IReadOnlySkillsModel>();
  // The lowest slot that no skill of this type occupies, counted from 0, or none when all 4 active
  // or 2 passive slots are taken.
  auto findFreeSlot = [&](SkillType type) -> std::optional<int> {
    for (int slot = 0; slot < (type == SkillType::Active ? 4 : 2); slot++) {
      auto isThere = [&](const auto& other) {
        return other->Type == type && other->SlotIndex.Value() == std::optional(slot);
      };
      if (std::ranges::none_of(lessons.Skills(), isThere)) return slot;
    }
    return std::nullopt;
  };
  // Two passes over the tabs: the first spends points on skills still at level 0 that have a free
  // slot, the second on whatever can still be learned or raised.
  for (bool isNewFirst : {true, false})
    for (const char* tab : {"Might", "Magic", "Spirit"}) {
      _hands.Tap(tab);
      for (const auto& skill : lessons.Skills()) {
        if (lessons.SkillPoints().Value() == 0) return;
        auto slot = findFreeSlot(skill->Type);
        if (isNewFirst && (skill->Level.Value() > 0 || !slot)) continue;
        // The list holds the skills of all tabs, so those that can't be pressed under the open tab
        // are passed over here.
        if (!_eyes.CanPress(skill->Id.Value()) || !_hands.Tap(skill->Id.Value())) continue;
        _hands.Wait(0.3f);
        bool isLearned = _hands.Tap("Learn");
        _hands.Tap("Close");
        _hands.Wait(0.3f);
        if (!isLearned) continue;
        // A skill that was raised keeps the slot it has. The slot number is from 0 but the widgets
        // count from 1, so slot 0 of an active skill is "Active1".
        if (!skill->SlotIndex.Value() && slot)
          _hands.Drag(skill->Id.Value(),
                      fmt::format("{}{}", skill->Type == SkillType::Active ? "Active" : "Passive", *slot + 1));
        if (int level = skill->Level.Value(); level > 1)
          _diary.Write(fmt::format("{} has level {}", skill->Name.Value(), level));
        _diary.Meet("skill " + skill->Name.Value(), fmt::format("a skill: {}", skill->Name.Value()));
      }
    }
}

/// Once, where the tip points at it.
void Player::ReadGuide() {
  // The flag is set even when the tap fails, so there is a single attempt.
  if (std::exchange(_hasReadGuide, true) || !_hands.Tap("Tutorial")) return;
  _hands.Wait(0.5f);
  CloseWindows();
}

/// Claims the finished daily quests and accepts the offered ones.
void Player::ReadNotices() {
  if (!Visit(_eyes.MapMark("Quests"))) return;
  constexpr int Notices = 3;
  // Goes through all the claims before accepting anything; a failed tap ends that button's turn
  // early.
  for (const char* button : {"Claim", "Accept"})
    for (int i = 0; i < Notices && _hands.Tap(button); i++) _hands.Wait(0.5f);
  CloseWindows();
}

void Player::Trade() {
  if (!Visit(_eyes.MapMark("Shop"))) return;
  Sell();
  BuyForErrands();
  // The second argument is the total to own, not the number to add: with 5 potions in the bag and
  // 8 wanted, he buys 3. Quest items come first, so that they have the first call on the coins.
  Buy("revive_token_common", CountFallenFriends());
  Buy("potion_health_small", PotionsWanted);
  // Asks again after each drag, since the last one may have filled a place on the belt.
  for (int tries = 0; tries < 4; tries++)
    if (auto [potion, place] = _belongings.FindPotionForBelt(); !potion.empty()) _hands.Drag(potion, place);
  CloseWindows();
}

/// Buys the quest items that he didn't find.
void Player::BuyForErrands() {
  constexpr int Patience = 2;  // dungeons
  // Goods for another currency are bought at once, but those for coins only after two searches in
  // vain. IsWanted is asked before each piece, and asking for one more than he owns makes Buy
  // fetch a single piece.
  for (const auto& good : _belongings.Goods())
    if (good.Currency != "coin" || _searches[good.Name] >= Patience)
      for (int piece = 0; piece < 6 && _eyes.IsWanted(good.Name); piece++)
        Buy(good.Type, _belongings.Count(good.Type) + 1);
}

void Player::Sell() {
  int64_t before = _belongings.Count("coin");
  int sold = 0;
  for (const auto& piece : _belongings.Bag()) {
    // Sells only the pieces whose Id is in _judged; anything else stays in the bag.
    if (!_judged.contains(piece.Id) || !_hands.Drag(piece.Tile, "5_8")) continue;
    _hands.Wait(0.5f);
    sold += _hands.Tap("Accept");
    _hands.Wait(0.5f);
  }
  if (sold > 0)
    _diary.Write(fmt::format("I have sold {} things for {} coins", sold, _belongings.Count("coin") - before));
}

void Player::Buy(const Text& itemType, int64_t wanted) {
  // Keeps the list in a local variable, because good refers into it until the end. The item must
  // be one of the goods on sale.
  auto goods = _belongings.Goods();
  const auto& good = *std::ranges::find(goods, itemType, &Belongings::Good::Type);
  int64_t before = _belongings.Count(itemType);
  _hands.Tap(good.Tab);
  constexpr std::array Cells{"9_5", "9_4", "9_3", "9_2"};  // of the bag; something else may lie there
  // The cell changes only after an attempt that left the count as it was, so four such attempts
  // end the loop. It also ends when he owns enough or can't pay the price.
  for (size_t cell = 0;
       cell < Cells.size() && _belongings.Count(itemType) < wanted && _belongings.Count(good.Currency) >= good.Price;) {
    int64_t owned = _belongings.Count(itemType);
    _hands.Drag(good.Tile, Cells[cell]);
    _hands.Wait(0.5f);
    _hands.Tap("Accept");
    _hands.Wait(0.5f);
    if (_belongings.Count(itemType) == owned) cell++;
  }
  if (int64_t bought = _belongings.Count(itemType) - before)
    _diary.Write(fmt::format("I have bought {} {}", bought, good.Name));
}

// The result of the walk is ignored; DoErrands reports true and the next call tries again.
void Player::GoDown() { WalkTo(_eyes.MapMark("Dungeon"), 0.5f); }

}  // namespace Journey
