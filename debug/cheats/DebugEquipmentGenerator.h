#pragma once
#include "backend/IBackendService.h"
#include "units/interaction/HeroUnitSelectionService.h"

namespace Features::Debug {

/// Drops generated equipment at the hero's position.
class DebugEquipmentGenerator {
public:
  using Rarity = Network::Shared::Configs::Rarity::Rarity;

  DebugEquipmentGenerator(Network::IBackendService& backendService,
                          const Player::HeroUnitSelectionService& heroUnitSelectionService);

  /// Generates a piece for a hero of this level. Throws for an unknown subtype.
  void GenerateEquipment(Rarity rarity, const Text& equipmentSubtype, int32_t playerLevel);

private:
  Network::IBackendService& _backendService;
  const Player::HeroUnitSelectionService& _heroUnitSelectionService;
};

}  // namespace Features::Debug
