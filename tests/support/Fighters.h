#pragma once
#include "shared/data/configs/AIConfigs.h"
#include "units/registry/UnitsService.h"

namespace Features {

/// Two teams of any units that fight without an end, each with the mind that it has in the game. Who has fallen rises
/// again after a while, or leaves the field and comes back anew, in turns.
class Fighters {
public:
  Fighters(Units::UnitsService& units, const Network::Shared::Configs::AI::AIConfig& minds)
      : _units(units), _minds(minds) {}

  /// Puts fighters on their team's side, the hero's friends on the left: six deep, from the middle outwards.
  void Add(int count, const Text& type);
  /// Adds one of each type that FIGHTERS names in the environment, such as "Footman Wolf Brute", or else of these.
  void AddWanted(const char* usual);

  /// Called in each frame, looks after the fallen.
  void Update();
  /// Takes somebody off the field, as a trap or the end of a spell may, and lets him come back.
  void Replace(size_t fighter);

  size_t Count() const { return _fighters.size(); }
  int Deaths() const { return _deaths; }

private:
  struct Fighter {
    Units::UnitId Id;
    Text Type;
    Vector3 Start{0};
    float DownSince = 0;  // 0 while it stands
  };

  void Spawn(const Fighter& fighter);
  /// The mind that is named after the type, or that of all who fight as it does.
  Text FindMind(const Text& type) const;
  void Rest(size_t fighter, Units::UnitInstance& unit);

  Units::UnitsService& _units;
  const Network::Shared::Configs::AI::AIConfig& _minds;
  std::vector<Fighter> _fighters;
  int _deaths = 0;
};

}  // namespace Features
