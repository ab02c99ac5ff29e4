#pragma once
#include "core/reactive/ReactiveValue.h"
#include "shared/data/configs/AIConfigs.h"
#include "units/combat/DeathService.h"
#include "units/interaction/HeroUnitSelectionService.h"

namespace Features::AI {

using Network::Shared::Configs::AI::AIConfig;
using Network::Shared::Configs::AI::UnitAIConfig;

/// Looks up a unit's AI config, and pauses all behaviour trees when the hero dies and during cutscenes.
class AIService {
public:
  /// Throws when two AI configs have the same id.
  AIService(const AIConfig& config, const Units::UnitsService& unitsService, Death::DeathService& deathService,
            const Player::HeroUnitSelectionService& heroUnitSelectionService);

  /// While false, no tree is ticked and the units that have one stand still.
  ReactiveValue<bool> UpdateAI{true};
  bool IsHeroDead() const { return _isHeroDead; }

  /// Null for a unit without AI.
  const UnitAIConfig* GetUnitAIConfig(const Units::UnitId& unitId) const;

private:
  const Units::UnitsService& _unitsService;
  std::unordered_map<Text, const UnitAIConfig*> _configs;
  bool _isHeroDead = false;
  Subscriptions _subscriptions;
};

/// Pauses all behaviour trees while this object lives. They resume afterwards, unless the hero has died.
class MindsRest {
public:
  explicit MindsRest(AIService& aiService) : _aiService(aiService) { _aiService.UpdateAI.Set(false); }
  ~MindsRest() { _aiService.UpdateAI.Set(!_aiService.IsHeroDead()); }
  MindsRest(const MindsRest&) = delete;
  MindsRest& operator=(const MindsRest&) = delete;

private:
  AIService& _aiService;
};

}  // namespace Features::AI
