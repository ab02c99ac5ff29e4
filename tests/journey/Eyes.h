#pragma once
#include "units/registry/UnitsService.h"
#include "UnseenGame.h"

namespace Journey {

using Features::Units::UnitId;

/// A unit on the screen.
struct Being {
  UnitId Id;
  std::string Name;
  Vector3 Place{0};
  float Distance = 0;  // from the hero, between their bodies
  float Health = 0;    // as the bar shows it when he is struck
  bool WakesTheFallen = false;
};

/// An object on the screen that the hero could take, open or use.
struct Thing {
  Text Id;
  Text Type;  // of an interactable
  std::string Name;
  Vector3 Place{0};
  bool IsLoot = false;
};

/// What a player can see: the part of the world on the screen, the bars and buttons, and the texts.
class Eyes {
public:
  explicit Eyes(UnseenGame& game) : _game(game) {}

  /// Whether the hero stands in an open scene.
  bool SeeHero();
  /// "Hub", "Dungeon", "Arena" or "Uterus".
  const std::string& Scene() const;
  /// Where he is, as a player would call it: "cellar_1", "the town".
  std::string PlaceName();

  Transform& HeroBody();
  Vector3 HeroPlace() { return HeroBody().Position(); }
  Vector3 HeroForward() { return HeroBody().Forward(); }
  /// How full the bars are.
  float Health();
  float Mana();
  int Level();
  int Experience();
  /// His attack range.
  float Reach();
  bool IsDead();

  bool IsInPicture(Vector3 place) const;
  std::vector<Being> Enemies();
  std::vector<Being> People();
  std::vector<Thing> Things();
  /// Where the map of the town marks something: "Dungeon", "Shop", "Teacher", "Summon", "Sacrifice".
  Vector3 MapMark(const Text& type);

  /// Whether a finger could press this element now.
  static bool CanPress(const std::string& element);
  /// The text of the modal message window, or empty.
  static std::string Message();
  /// The current dialog's speaker and phrase, or empty.
  static std::string Speech();
  /// The titles of his quests.
  static std::vector<std::string> Quests();
  /// The unfinished quest objectives, as the HUD shows them.
  static std::vector<std::string> Errands();
  /// The part of a word that doesn't inflect: the last letter of a Russian word changes.
  static std::string Stem(const std::string& word);
  /// Whether an objective mentions this name, as "Gather rings of the drowned" does "Ring of the drowned".
  static bool IsWanted(const std::string& name);
  /// Whether a skill is ready.
  bool CanUseSkill(int slot);
  /// The tile of a potion on his belt that gives health or mana, or nothing.
  std::string Potion(Features::Units::RuntimeStatId bar);

private:
  std::vector<Being> Beings(bool areEnemies);

  UnseenGame& _game;
};

}  // namespace Journey
