#pragma once
#include <random>

#include "Playthrough.h"
#include "shared/data/configs/DungeonsConfigs.h"
#include "shared/data/configs/SkillsConfigs.h"
#include "Strength.h"

namespace ContentCheck {

/// What a visit to a dungeon was like.
struct Visit {
  Text Dungeon;
  int32_t Level = 0;  // of the hero when he entered
  int32_t Enemies = 0;
  double Seconds = 0;     // of fighting
  double WorstFight = 0;  // the share of his health that the hardest fight cost the hero
  int32_t Potions = 0;
  int64_t Earned = 0;  // coins, with sales and rewards in town
  int64_t Spent = 0;
};

/// Plays the whole game as a sensible beginner would: fights through the dungeons in their order, wears the better
/// piece, sells the rest, spends what he has, and does in town whatever the quests ask for.
///
/// Fights are computed from the numbers of both sides: enemies come in groups and share their blows between the hero
/// and his mercenaries. Of a boss only the body counts, without his special attacks.
class Player {
public:
  /// A hero who cannot win becomes a problem, as does an error of the rules.
  Player(const Content& content, Problems& problems);

  /// Plays from the first dungeon to the last and tells how it went.
  std::vector<Visit> PlayThrough();

  int32_t Level();
  /// The story quest that he is still on, or none.
  Text OpenStoryQuest();

private:
  void Clear(const DungeonConfig& dungeon, Visit& visit);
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
  bool Buy(const Text& itemType);

  Strength HeroStrength();
  double PartyDamage(const Strength& hero, size_t enemies);
  double SkillDamage(const Strength& hero, size_t enemies);
  int64_t Count(const Text& itemType);

  const Content& _content;
  Problems& _problems;
  Playthrough _game;
  std::mt19937 _random{7};
  double _health = 1;  // share of the hero's health
};

}  // namespace ContentCheck
