/*
 * Looks after the hired friends during the shopping round. Hire turns crystals and coins into new
 * friends, Arrange moves them from the reserve into the formation, and Train revives and upgrades
 * the team. These steps first check the models and return before opening a window if there is
 * nothing to do. They then tap and drag, and compare the model with its earlier state to see
 * whether it worked. That comparison also ends the loops when the game refuses.
 */
#include "engine/scene/Scenes.h"
#include "mercenaries/formation/MercenaryFormationGridWidget.h"
#include "mercenaries/formation/MercenaryFormationWidget.h"
#include "mercenaries/roster/IReadOnlyMercenariesModel.h"
#include "Player.h"

namespace Journey {

using Features::Mercenaries::IReadOnlyMercenariesModel;
using Features::Mercenaries::MercenaryModelPointer;

namespace {

// Item type and the coins that one summoning costs, dearest first; Hire spends them in this order.
constexpr std::pair<const char*, int64_t> Crystals[] = {
    {"epicCrystal", 400}, {"rareCrystal", 100}, {"commonCrystal", 20}};

std::string TileOf(const MercenaryModelPointer& mercenary) { return "Mercenary" + mercenary->Id.Value(); }

/// The screen position of a formation slot. Hit tests can't find the slots: their common parent takes the touches.
Vector2 PlaceInFormation(int place) {
  // Places count from 0 but the widgets from 1, so place 0 is looked up as "Place1". Without an
  // open formation grid the result is the zero point.
  auto* grid = Scenes::FindFirst<Features::Mercenaries::MercenaryFormationGridWidget>();
  if (!grid) return Vector2(0);
  auto places = grid->GetObject().FindAllInChildren<Features::Mercenaries::MercenaryFormationWidget>();
  auto nameOf = [](const auto* one) { return one->GetObject().Name(); };
  return Vector2((*std::ranges::find(places, fmt::format("Place{}", place + 1), nameOf))->GetTransform().Position());
}

// Counts by walking the range, so it also works for filtered lists that have no size().
int32_t CountOf(const auto& list) { return int32_t(std::ranges::distance(list)); }

}  // namespace

void Player::Hire() {
  auto& friends = _game.Get<IReadOnlyMercenariesModel>();
  // Needs both the crystal and its price: with one rareCrystal and 99 coins the answer is no.
  auto isAffordable = [&](const auto& crystal) {
    return _belongings.Count(crystal.first) > 0 && _belongings.Count("coin") >= crystal.second;
  };
  if (std::ranges::none_of(Crystals, isAffordable) || !Visit(_eyes.MapMark("Summon"))) return;
  for (const auto& crystal : Crystals)
    while (isAffordable(crystal)) {
      size_t before = friends.All().size();
      _hands.Tap(fmt::format("Currency{}", crystal.first));
      _hands.Tap("Summon");
      _hands.Wait(1);
      // A refused summoning leaves crystal and coins as they were, so the condition of the loop
      // would stay true for ever without this.
      if (friends.All().size() == before) break;
      const auto& name = friends.All().back()->Name.Value();
      _diary.Write(fmt::format("Hired: {}", name));
      _diary.Meet("friend " + name, "a friend");
    }
  CloseWindows();
}

// Trade buys revive tokens up to this number, one for each dead member of the team.
int64_t Player::CountFallenFriends() {
  return std::ranges::count_if(_game.Get<IReadOnlyMercenariesModel>().Team(),
                               [](const auto& one) { return one->Dead.Value(); });
}

void Player::Arrange() {
  auto& friends = _game.Get<IReadOnlyMercenariesModel>();
  bool canBuyPlace = friends.SlotsAvailableToBuy().Value();
  // Reads the model at each call, so it takes in a slot bought below and friends placed meanwhile.
  auto hasRoom = [&] { return CountOf(friends.Team()) < friends.SlotsCount().Value(); };
  if ((!canBuyPlace && CountOf(friends.Reserve()) == 0) || !_hands.Tap("Formation")) return;
  _hands.Wait(0.7f);
  if (canBuyPlace && _hands.Tap("AddSlot")) {
    _hands.Wait(0.5f);
    if (_hands.Tap("Buy")) _diary.Write(fmt::format("A place for {} friends", friends.SlotsCount().Value()));
    _hands.Wait(0.5f);
  }
  for (int place = 0; place < 6 && hasRoom() && CountOf(friends.Reserve()) > 0; place++) {
    // Slots can have gaps, so each place is checked for an occupant instead of counting on from
    // the team's size.
    auto isThere = [&](const MercenaryModelPointer& one) { return one->SlotIndex.Value() == std::optional(place); };
    if (std::ranges::any_of(friends.Team(), isThere)) continue;
    // The highest rarity in the reserve. The reserve was checked to be non-empty in the loop's
    // condition, which the dereference relies on.
    auto best = *std::ranges::max_element(friends.Reserve(), {}, [](const auto& one) { return one->Config.Rarity; });
    _hands.Drag(TileOf(best), PlaceInFormation(place));
    _hands.Wait(0.3f);
    // The friend having a slot now is the proof that the drop was accepted.
    if (best->SlotIndex.Value()) _diary.Write(fmt::format("{} comes with me", best->Name));
  }
  // A better one takes the place of the poorest.
  if (CountOf(friends.Reserve()) > 0 && !hasRoom()) {
    auto worth = [](const MercenaryModelPointer& one) { return one->Config.Rarity; };
    auto best = *std::ranges::max_element(friends.Reserve(), {}, worth);
    auto poorest = *std::ranges::min_element(friends.Team(), {}, worth);
    // Strictly greater, so friends of equal rarity don't replace each other at every visit. At
    // most one is exchanged per call.
    if (worth(best) > worth(poorest)) {
      _hands.Drag(TileOf(best), PlaceInFormation(*poorest->SlotIndex.Value()));
      _hands.Wait(0.3f);
      if (best->SlotIndex.Value())
        _diary.Write(fmt::format("{} comes with me instead of {}", best->Name, poorest->Name));
    }
  }
  CloseWindows();
}

void Player::Train() {
  auto& friends = _game.Get<IReadOnlyMercenariesModel>();
  auto isDead = [](const MercenaryModelPointer& one) { return one->Dead.Value(); };
  // Token and dead friend must both be there; otherwise the walk is worth it only with at least 5
  // of "mercenaryPart".
  bool canRevive = std::ranges::any_of(friends.Team(), isDead) && _belongings.Count("revive_token_common") > 0;
  constexpr int64_t Seals = 5;
  if ((!canRevive && _belongings.Count("mercenaryPart") < Seals) || !Visit(_eyes.MapMark("Sacrifice"))) return;
  // A list of his own, from which members can be struck off without touching the game's team.
  std::vector<MercenaryModelPointer> team(friends.Team().begin(), friends.Team().end());
  if (canRevive) _hands.Tap("ReviveTab");
  for (const auto& one : team) {
    if (!isDead(one)) continue;
    _hands.Tap(TileOf(one));
    _hands.Tap("Revive");
    _hands.Wait(0.3f);
    if (!isDead(one)) _diary.Write(fmt::format("{} lives again", one->Name));
  }
  _hands.Tap("UpgradeTab");
  // Whoever couldn't be revived is left out of the upgrades.
  std::erase_if(team, isDead);
  // Each turn either raises a level or strikes the member off, so the loop ends once nobody can be
  // upgraded. With levels 1 and 3, the first rises to 3 before the other gets a turn.
  while (!team.empty()) {
    // Upgrade the lowest level first.
    auto one = std::ranges::min_element(team, {}, [](const auto& member) { return member->Level.Value(); });
    int level = (*one)->Level.Value();
    _hands.Tap(TileOf(*one));
    _hands.Tap("Upgrade");
    _hands.Wait(0.3f);
    if ((*one)->Level.Value() > level)
      _diary.Write(fmt::format("{} has level {}", (*one)->Name, (*one)->Level.Value()));
    else
      team.erase(one);
  }
  CloseWindows();
}

}  // namespace Journey
