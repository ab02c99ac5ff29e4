/*
 * Indexes the AI configs by mind id at construction, so that a unit's AI type leads straight to
 * its config, and switches all AI off when the hero dies.
 */
#include "ai/tree/AIService.h"

#include "core/container/Service.h"

namespace Features::AI {

AIService::AIService(const AIConfig& config, const Units::UnitsService& unitsService, Death::DeathService& deathService,
                     const Player::HeroUnitSelectionService& heroUnitSelectionService)
    : _unitsService(unitsService) {
  for (const auto& mind : config.Data)
    if (!_configs.try_emplace(mind->Id, mind.get()).second)
      throw std::invalid_argument(fmt::format("the mind {} is described twice", mind->Id));
  // The hero's id is read once, here; a later change of selection isn't noticed.
  deathService.UnitDied.Subscribe(_subscriptions,
                                  [this, heroId = heroUnitSelectionService.SelectedHeroId()](const Player::Kill& kill) {
                                    if (kill.Unit != heroId) return;
                                    // Set before the switch, so that listeners of UpdateAI already
                                    // see the hero as dead.
                                    _isHeroDead = true;
                                    UpdateAI.Set(false);
                                  });
}

const UnitAIConfig* AIService::GetUnitAIConfig(const Units::UnitId& unitId) const {
  auto config = _configs.find(_unitsService.GetUnitAIType(unitId));
  return config == _configs.end() ? nullptr : config->second;
}

}  // namespace Features::AI

template struct Core::Service<Features::AI::AIService>;
