#pragma once
#include <random>

#include "Playthrough.h"
#include "shared/data/configs/DungeonsConfigs.h"
#include "shared/data/configs/SkillsConfigs.h"
#include "Strength.h"

namespace ContentCheck {

/// The statistics of one visit to a dungeon.
struct Visit {
  Text Dungeon;
  int32_t Level = 0;  // of the hero when he entered
  int32_t Enemies = 0;
  double Seconds = 0;     // of fighting
  double WorstFight = 0;  // the fraction of his health that the hardest fight cost the hero
  int32_t Potions = 0;
  int64_t Earned = 0;  // coins, with sales and rewards in town
  int64_t Spent = 0;
  int32_t Places = 0;         // mercenary slots, when he leaves town again
  std::vector<Text> Steps{};  // the story quests that he finished
};

/// What one player does differently from another.
struct Habits {
  uint32_t Seed = 7;     // for his random numbers
  int32_t Patience = 2;  // dungeons in which he looks for what a quest wants, before he buys the rest
};

/// Plays the whole game as a sensible beginner would: fights through the dungeons in their order, wears the better
/// piece, sells the rest, spends what he has, and does in town whatever the quests ask for.
///
/// Fights are computed from the numbers of both sides: enemies come in groups and split their attacks between the hero
/// and his mercenaries. A boss's special attacks are ignored.
class Player {
public:
  /// A hero who cannot win becomes a problem, as does an error of the rules.
  Player(const Content& content, Problems& problems, const Habits& habits = {});

  /// Plays from the first dungeon to the last, or until he would enter `until`, and returns the statistics.
  std::vector<Visit> PlayThrough(const Text& until = nullptr);
  /// What he has by now.
  const SharedProfile& Profile() const { return _game.Profile(); }

  int32_t Level();
  /// The story quest that he is still on, or none.
  Text OpenStoryQuest();

private:
  void Clear(const DungeonConfig& dungeon, Visit& visit);
  void MeetPeople();
  std::vector<const UnitData*> DrawEnemies(const DungeonConfig& dungeon);
  void Fight(std::span<const UnitData* const> group, Visit& visit);
  void Kill(const UnitData& enemy);
  void OpenChest(const Text& type);
  void TakeLoot();
  bool Drink();

  void VisitTown();
  void SpendPoints();
  void WearTheBest();
  void TryOn(const ItemInstance& item);
  void SellEquipment();
  void TalkToEverybody();
  void Hire();
  void Train();
  void Stock();
  void HelpQuests();
  bool MayBeFound(const Text& itemType);
  bool Buy(const Text& itemType);

  Strength HeroStrength();
  double PartyDamage(const Strength& hero, size_t enemies);
  double SkillDamage(const Strength& hero, size_t enemies);
  int64_t Count(const Text& itemType);

  const Content& _content;
  Problems& _problems;
  Playthrough _game;
  const int32_t _patience;
  std::mt19937 _random;
  int32_t _cleared = 0;               // dungeons
  std::map<Text, int32_t> _searches;  // in how many dungeons he has looked for what a quest wants
  double _health = 1;                 // fraction of the hero's health
};

}  // namespace ContentCheck
