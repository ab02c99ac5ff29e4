#pragma once
#include "backend/IBackendService.h"
#include "units/interaction/HeroUnitSelectionService.h"

namespace Features::Debug {

/// Lays equipment at the hero's feet.
class DebugEquipmentGenerator {
public:
  using Rarity = Network::Shared::Configs::Rarity::Rarity;

  DebugEquipmentGenerator(Network::IBackendService& backendService,
                          const Player::HeroUnitSelectionService& heroUnitSelectionService);

  /// A piece as a hero of this level could find it. Fails when the rules know no such kind.
  void GenerateEquipment(Rarity rarity, const Text& equipmentSubtype, int32_t playerLevel);

private:
  Network::IBackendService& _backendService;
  const Player::HeroUnitSelectionService& _heroUnitSelectionService;
};

}  // namespace Features::Debug
