/*
 * Puts interactables into the world for quests, either at prepared places in the dungeon's rooms
 * or where killed units fell. Both scripts add them under new ids to the same service and listen
 * to its `Interacted` event to take used ones out. The first remembers its ids and clears the rest
 * when it stops, while the second leaves its drops in the world.
 */
#include "quests/scripts/InteractablesQuestScripts.h"

#include "core/container/Service.h"
#include "engine/base/Random.h"

namespace Features::Quests {

SpawnCustomInteractablesQuestScript::SpawnCustomInteractablesQuestScript(
    Player::CustomInteractablesService& customInteractablesService,
    const Dungeon::DungeonGeneratorService& dungeonGeneratorService)
    : _customInteractablesService(customInteractablesService), _dungeonGeneratorService(dungeonGeneratorService) {
  // The event also reports interactables of others. `Remove` ignores the ids that this script
  // didn't add.
  customInteractablesService.Interacted.Subscribe(_subscriptions, [this](const Text& id, const Text&) { Remove(id); });
}

void SpawnCustomInteractablesQuestScript::OnRun(const SpawnInteractablesScriptConfig& config) {
  std::vector<const Transform*> places;
  for (const Dungeon::Room& room : _dungeonGeneratorService.DungeonRooms())
    for (const auto& place : room.View->CustomInteractablesPositions()) places.push_back(place.Get());
  // `Count` limits the attempts, not the results. With a count of 4 and a chance of 0.5, about 2
  // appear; with a count of 3, a chance of 1 and 2 places, the loop ends after 2. A failed roll
  // uses up an attempt but no place.
  for (int32_t attempt = 0; attempt < config.Count && !places.empty(); attempt++) {
    if (Random::Range(0.0f, 1.0f) > config.Chance.ToFloat()) continue;
    auto place = places.begin() + Random::Range(0, int(places.size()));
    Text id = Random::Guid();
    _customInteractablesService.Add(id, config.Type, (*place)->Position(), (*place)->Rotation());
    _addedInteractables.insert(id);
    // Taking the place off the list keeps two interactables from sharing it. This invalidates
    // `place`, so it comes last.
    places.erase(place);
  }
}

void SpawnCustomInteractablesQuestScript::Remove(const Text& id) {
  // Forgetting the id first makes a second call for it do nothing.
  if (!_addedInteractables.erase(id)) return;
  const auto* interactable = _customInteractablesService.Find(id);
  if (!interactable) return;
  // The view goes before the entry, because `interactable` may not be used once the service has
  // removed it.
  if (interactable->View) interactable->View->GetObject().Destroy();
  _customInteractablesService.Remove(id);
}

void SpawnCustomInteractablesQuestScript::Stop() {
  // Loops over a copy, since `Remove` erases from the set itself.
  for (const Text& id : std::set(_addedInteractables)) Remove(id);
}

void DropCustomInteractablesQuestScript::OnRun(const DropInteractablesScriptConfig& config) {
  _unitType = config.UnitType;
  _interactableType = config.Type;
  _deathService.UnitDied.Subscribe(_subscriptions, this, &DropCustomInteractablesQuestScript::OnUnitDied);
  // A used interactable stays visible, but can't be used again.
  _customInteractablesService.Interacted.Subscribe(_subscriptions, [this](const Text& id, const Text& type) {
    // Compares types, not ids, so this applies to all interactables of the type, whoever added
    // them.
    if (type == _interactableType) _customInteractablesService.Remove(id);
  });
}

void DropCustomInteractablesQuestScript::OnUnitDied(const Player::Kill& kill) {
  // The order matters: a kill by someone else isn't recorded, and a unit reported dead twice drops
  // only once.
  if (!_party.IsKillerOwn(kill.Killer) || !_gainedDropUnits.insert(kill.Unit).second) return;
  auto unit = _unitsService.TryGetUnit(kill.Unit);
  if (!unit || unit->Data.UnitType != _unitType) return;
  constexpr float Reach = 0.75f;
  // Shifts the drop along the ground by at most 0.75, at the same height. For example, the random
  // point (0.6, -0.8) gives 0.45 along x and -0.6 along z.
  Vector2 aside = Random::InsideUnitCircle() * Reach;
  _customInteractablesService.Add(Random::Guid(), _interactableType, unit->Position() + Vector3(aside.x, 0, aside.y),
                                  FromEuler({0, Random::Range(0.0f, 360.0f), 0}));
}

}  // namespace Features::Quests

template struct Core::Service<Features::Quests::SpawnCustomInteractablesQuestScript>;
template struct Core::Service<Features::Quests::DropCustomInteractablesQuestScript>;
