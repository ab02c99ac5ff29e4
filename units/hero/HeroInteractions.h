#pragma once
#include "units/hero/PlayerController.h"

namespace Features::Player {

/// Lets the hero interact with what is near him: he talks, trades, picks items up and opens objects. Other features
/// supply the interactions, see HeroFeatures.
class HeroInteractions {
public:
  HeroInteractions(PlayerController& playerController, JoystickPlayerInput& playerInput,
                   EngineWrappers::WorldUpdate& worldUpdate, const HeroUnitSelectionService& heroUnitSelectionService,
                   const Units::UnitsService& unitsService, const InteractionController& interactionController,
                   const Teams::TeamsService& teamsService, HeroFeatures& heroFeatures,
                   CustomInteractablesService& customInteractablesService, const PlayerConfig& playerConfig,
                   const Core::ResourcesService& resourcesService);

  /// The player has chosen this interactable, with the button or by tapping its label.
  void Interact(InteractableType type, const Text& id);

private:
  void OnUpdate();
  void InteractWithNearest();
  /// What the button acts on: the first interactable of the list, or null when that is out of range. Before it acts on
  /// a way out, it takes the loot around, which would be lost.
  const InteractableInfo* FindNearest() const;
  /// Whether he has just taken something, or used up an object.
  bool IsLooting() const;
  bool IsWayOut(const Text& objectId) const;
  /// The nearest item that he would leave behind, or null.
  const InteractableInfo* FindLoot() const;
  /// Updates the interaction button. Returns whether the hero may pick items up automatically now.
  bool RefreshButton();
  void GatherItems();
  const ItemInstance* FindItem(const Text& id) const;
  bool ComesByItself(const Text& itemId) const;
  bool IsAlly(const UnitId& unitId) const;
  Task<> InteractWithUnit(UnitId unitId);
  Task<> InteractWithObject(Text id);

  PlayerController& _playerController;
  JoystickPlayerInput& _playerInput;
  const UnitId _heroId;
  const Units::UnitsService& _unitsService;
  const InteractionController& _interactionController;
  const Teams::TeamsService& _teamsService;
  const HeroFeatures& _heroFeatures;
  CustomInteractablesService& _customInteractablesService;
  const PlayerConfig& _playerConfig;
  const Sprite* _interactIcon;
  const Sprite* _talkIcon;
  float _lastFind = -10;               // when he last tried to take an item, or used up an object
  std::unordered_set<Text> _refused;   // items that he has tried to take, but that found no room
  std::unordered_set<Text> _gathered;  // items near the hero that he has tried to take
  Subscriptions _subscriptions;
  Tasks _tasks;
};

}  // namespace Features::Player
