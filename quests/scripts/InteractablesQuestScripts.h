/*
 * Declares the two quest scripts that add interactables: one fills the dungeon when it runs, the
 * other waits for kills. Both keep their subscriptions for as long as the object lives, so what
 * they do after `Stop` depends on what it undoes.
 */
#pragma once
#include <set>

#include "quests/scripts/QuestScriptsFactory.h"
#include "units/combat/DeathService.h"
#include "units/hero/Party.h"
#include "units/interaction/CustomInteractablesService.h"
#include "world/dungeon/DungeonGeneratorService.h"

namespace Features::Quests {

using Network::Shared::Configs::Quests::DropInteractablesScriptConfig;
using Network::Shared::Configs::Quests::SpawnInteractablesScriptConfig;

/// Spawns interactables in the dungeon's rooms, each at a different place. One that is used is destroyed.
class SpawnCustomInteractablesQuestScript : public QuestScriptOf<SpawnInteractablesScriptConfig> {
public:
  SpawnCustomInteractablesQuestScript(Player::CustomInteractablesService& customInteractablesService,
                                      const Dungeon::DungeonGeneratorService& dungeonGeneratorService);

  // Removes the interactables that haven't been used yet, along with their views.
  void Stop() override;

private:
  void OnRun(const SpawnInteractablesScriptConfig& config) override;
  // Does nothing for an id that isn't in `_addedInteractables`, so it can take any id.
  void Remove(const Text& id);

  Player::CustomInteractablesService& _customInteractablesService;
  const Dungeon::DungeonGeneratorService& _dungeonGeneratorService;
  // Ids of the interactables still in place. An id leaves the set as soon as its removal begins.
  std::set<Text> _addedInteractables;
  Subscriptions _subscriptions;
};

/// Units of one type drop an interactable when the player's party kills them.
class DropCustomInteractablesQuestScript : public QuestScriptOf<DropInteractablesScriptConfig> {
public:
  DropCustomInteractablesQuestScript(const Units::UnitsService& unitsService, Death::DeathService& deathService,
                                     const Player::Party& party,
                                     Player::CustomInteractablesService& customInteractablesService)
      : _unitsService(unitsService),
        _deathService(deathService),
        _party(party),
        _customInteractablesService(customInteractablesService) {}

  // Ends only the drops. The handler of `Interacted` stays, so those already on the ground are
  // still taken out of the service when used.
  void Stop() override { _deathService.UnitDied.Unsubscribe(this, &DropCustomInteractablesQuestScript::OnUnitDied); }

private:
  void OnRun(const DropInteractablesScriptConfig& config) override;
  void OnUnitDied(const Player::Kill& kill);

  const Units::UnitsService& _unitsService;
  Death::DeathService& _deathService;
  const Player::Party& _party;
  Player::CustomInteractablesService& _customInteractablesService;
  Text _unitType;
  Text _interactableType;
  // Units killed by the party, including those of other types, so that none is handled twice.
  std::set<Text> _gainedDropUnits;
  Subscriptions _subscriptions;
};

}  // namespace Features::Quests
