#pragma once
#include "core/reactive/ReactiveValue.h"
#include "shared/data/configs/AIConfigs.h"
#include "units/combat/DeathService.h"
#include "units/interaction/HeroUnitSelectionService.h"

namespace Features::AI {

using Network::Shared::Configs::AI::AIConfig;
using Network::Shared::Configs::AI::UnitAIConfig;

/// Says what kind of mind a unit has, and lets all minds rest: when the hero dies, and while a story is told.
class AIService {
public:
  /// Fails when two minds have the same id.
  AIService(const AIConfig& config, const Units::UnitsService& unitsService, Death::DeathService& deathService,
            const Player::HeroUnitSelectionService& heroUnitSelectionService);

  /// While it is off, everybody stands where he is.
  ReactiveValue<bool> UpdateAI{true};
  bool IsHeroDead() const { return _isHeroDead; }

  /// None for a unit without a mind.
  const UnitAIConfig* GetUnitAIConfig(const Units::UnitId& unitId) const;

private:
  const Units::UnitsService& _unitsService;
  std::unordered_map<Text, const UnitAIConfig*> _configs;
  bool _isHeroDead = false;
  Subscriptions _subscriptions;
};

/// While this object lives, all minds rest. Then they go on, unless the hero has died.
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
