/*
 * Requests generated equipment from the backend as a shared operation, and creates no item itself.
 * The operation carries everything the generation is given: rarity, subtype, level and the drop
 * position.
 */
#include "debug/cheats/DebugEquipmentGenerator.h"

#include "core/container/Service.h"
#include "shared/data/NetworkTypesExtensions.h"
#include "shared/data/Operations.h"

namespace Features::Debug {

DebugEquipmentGenerator::DebugEquipmentGenerator(Network::IBackendService& backendService,
                                                 const Player::HeroUnitSelectionService& heroUnitSelectionService)
    : _backendService(backendService), _heroUnitSelectionService(heroUnitSelectionService) {}

void DebugEquipmentGenerator::GenerateEquipment(Rarity rarity, const Text& equipmentSubtype, int32_t playerLevel) {
  auto hero = _heroUnitSelectionService.Hero();
  // The position comes from the hero, so without one no operation is sent.
  if (!hero) return;
  // The level is the caller's and is not compared with the hero's own.
  _backendService.ProcessSharedOperation(Backend::Shared::Operations::DebugEquipmentGenerationOperation{
      rarity, equipmentSubtype, playerLevel, Network::AsNetworkVector(hero->Position())});
}

}  // namespace Features::Debug

template struct Core::Service<Features::Debug::DebugEquipmentGenerator>;
