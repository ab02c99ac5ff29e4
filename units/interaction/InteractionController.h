#pragma once
#include "core/frame/WorldUpdate.h"
#include "units/interaction/CustomInteractablesService.h"
#include "units/interaction/HeroFeatures.h"
#include "units/interaction/HeroUnitSelectionService.h"
#include "units/interaction/INPCService.h"
#include "units/registry/UnitsService.h"
#include "units/teams/TeamsService.h"

namespace Features::Player {

enum class InteractableType { Unit, Item, Custom };

/// Somebody or something near the hero that he can turn to.
struct InteractableInfo {
  Text Id;
  InteractableType Type{};
  bool AvailableForInteraction = false;  // close enough to be used
};

/// Knows what the hero can turn to, and whom he should strike.
class InteractionController {
public:
  InteractionController(EngineWrappers::WorldUpdate& worldUpdate,
                        const HeroUnitSelectionService& heroUnitSelectionService,
                        const Units::UnitsService& unitsService, const PlayerConfig& playerConfig,
                        const Teams::TeamsService& teamsService, const HeroFeatures& heroFeatures,
                        const CustomInteractablesService& customInteractablesService, const INPCService& npcService);

  /// The nearest first, as it is in this frame. Who was first stays so until another one is clearly nearer.
  const std::vector<InteractableInfo>& AvailableInteractables() const { return _availableInteractables; }

  /// Whoever has something to say or to sell registers a unit for it. As long as anybody does, the hero can turn to it.
  void RegisterUnitInteraction(const UnitId& unitId) { _interactableUnitsInteractions[unitId]++; }
  void UnregisterUnitInteraction(const UnitId& unitId);

  /// The best enemy for the hero, or none: near, before him, and rather the same as the last time. With checkRange only
  /// those count that he can reach from where he stands.
  UnitId GetHeroAttackTarget(bool checkRange) { return GetAttackTarget(_heroId, checkRange); }
  UnitId GetAttackTarget(const UnitId& unitId, bool checkRange);

private:
  void OnUpdate();
  void AddInteractable(const Text& id, InteractableType type, Vector3 position);
  bool IsInteractable(const UnitId& unitId) const;

  const UnitId _heroId;
  const Units::UnitsService& _unitsService;
  const PlayerConfig& _playerConfig;
  const Teams::TeamsService& _teamsService;
  const HeroFeatures& _heroFeatures;
  const CustomInteractablesService& _customInteractablesService;
  const INPCService& _npcService;

  Vector3 _heroPosition{0};  // in this frame
  std::vector<InteractableInfo> _availableInteractables;
  std::vector<float> _nearness;  // of each of them, what they are sorted by
  Text _lastInteractable;
  UnitId _lastTarget;
  std::unordered_map<UnitId, int> _interactableUnitsInteractions;
  Subscriptions _subscriptions;
};

}  // namespace Features::Player
