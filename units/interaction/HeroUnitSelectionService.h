#pragma once
#include "shared/data/configs/PlayerConfigs.h"
#include "units/registry/UnitsService.h"

namespace Features::Player {

using Network::Shared::Configs::Player::PlayerConfig;
using Units::UnitId;

/// Says which unit the player plays.
class HeroUnitSelectionService {
public:
  HeroUnitSelectionService(const PlayerConfig& playerConfig, const Units::UnitsService& unitsService)
      : _unitsService(unitsService), _selectedHeroId(playerConfig.HeroId) {}

  const UnitId& SelectedHeroId() const { return _selectedHeroId; }
  /// The hero, or empty while he is not spawned.
  std::optional<Units::UnitInstance> Hero() const { return _unitsService.TryGetUnit(_selectedHeroId); }

private:
  const Units::UnitsService& _unitsService;
  UnitId _selectedHeroId;
};

}  // namespace Features::Player
