#pragma once
#include "units/interaction/HeroUnitSelectionService.h"

namespace Features::Debug {

using Network::Shared::Configs::Stats::StatId;

/// Raises some of the hero's stats for as long as it is switched on.
class HeroBoost {
public:
  HeroBoost(const Player::HeroUnitSelectionService& heroUnitSelectionService, std::map<StatId, float> amounts)
      : _heroUnitSelectionService(heroUnitSelectionService), _amounts(std::move(amounts)) {}

  /// Returns whether anything changed.
  bool Set(bool isOn);

private:
  const Player::HeroUnitSelectionService& _heroUnitSelectionService;
  const std::map<StatId, float> _amounts;
  std::vector<Units::AddedStatModificator<StatId>> _added;
};

}  // namespace Features::Debug
