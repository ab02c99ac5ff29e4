#pragma once
#include "shared/data/configs/PlayerConfigs.h"
#include "units/registry/UnitId.h"

namespace Features::Player {

using Network::Shared::Configs::Player::PlayerConfig;
using Units::UnitId;

/// Says which unit the player plays.
class HeroUnitSelectionService {
public:
  explicit HeroUnitSelectionService(const PlayerConfig& playerConfig) : _selectedHeroId(playerConfig.HeroId) {}

  const UnitId& SelectedHeroId() const { return _selectedHeroId; }

private:
  UnitId _selectedHeroId;
};

}  // namespace Features::Player
