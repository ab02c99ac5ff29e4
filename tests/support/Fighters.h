#pragma once
#include "shared/data/configs/AIConfigs.h"
#include "units/registry/UnitsService.h"

namespace Features {

/// Two teams of any units that fight endlessly, each unit with its AI from the game. After a while a dead unit is
/// either revived or respawned, alternately.
class Fighters {
public:
  Fighters(Units::UnitsService& units, const Network::Shared::Configs::AI::AIConfig& minds)
      : _units(units), _minds(minds) {}

  /// Puts fighters on their team's side, the hero's friends on the left: six deep, from the middle outwards.
  void Add(int count, const Text& type);
  /// Adds one of each type that FIGHTERS names in the environment, such as "Footman Wolf Brute", or else of these.
  void AddWanted(const char* usual);

  /// Call it every frame: brings back the dead.
  void Update();
  /// Despawns a fighter, as a trap or the end of a spell may, and spawns it again.
  void Replace(size_t fighter);

  size_t Count() const { return _fighters.size(); }
  int Deaths() const { return _deaths; }

private:
  struct Fighter {
    Units::UnitId Id;
    Text Type;
    Vector3 Start{0};
    float DownSince = 0;  // 0 while it is alive
  };

  void Spawn(const Fighter& fighter);
  /// The AIConfig id named after the type, or else the generic one for its way of fighting.
  Text FindMind(const Text& type) const;
  void Rest(size_t fighter, Units::UnitInstance& unit);

  Units::UnitsService& _units;
  const Network::Shared::Configs::AI::AIConfig& _minds;
  std::vector<Fighter> _fighters;
  int _deaths = 0;
};

}  // namespace Features
