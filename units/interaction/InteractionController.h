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

/// A unit, item or object near the hero that he can interact with.
struct InteractableInfo {
  Text Id;
  InteractableType Type{};
  bool AvailableForInteraction = false;  // close enough to be used
};

/// Tracks what the hero can interact with, and chooses his attack target.
class InteractionController {
public:
  InteractionController(EngineWrappers::WorldUpdate& worldUpdate,
                        const HeroUnitSelectionService& heroUnitSelectionService,
                        const Units::UnitsService& unitsService, const PlayerConfig& playerConfig,
                        const Teams::TeamsService& teamsService, const HeroFeatures& heroFeatures,
                        const CustomInteractablesService& customInteractablesService, const INPCService& npcService);

  /// This frame's, nearest first. The first one stays first until another is clearly nearer.
  const std::vector<InteractableInfo>& AvailableInteractables() const { return _availableInteractables; }

  /// Registers a unit that has a dialog or a shop. Registrations are counted: it is interactable while any remains.
  void RegisterUnitInteraction(const UnitId& unitId) { _interactableUnitsInteractions[unitId]++; }
  void UnregisterUnitInteraction(const UnitId& unitId);

  /// The best enemy for the hero, or none: near, in front of him, and preferably the previous target. With checkRange
  /// only those within his attack range count.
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
  std::vector<float> _nearness;  // the sort key of each interactable
  Text _lastInteractable;
  UnitId _lastTarget;
  std::unordered_map<UnitId, int> _interactableUnitsInteractions;
  Subscriptions _subscriptions;
};

}  // namespace Features::Player
