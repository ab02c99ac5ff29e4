/*
 * Runs two quest scripts; the one with code here makes sure that a configured NPC is in the
 * dungeon and listed with the NPC service. `OnRun` spawns only a missing unit, but checks the list
 * in either case. `Spawn` turns the config into a place, a facing and, if asked, a corpse.
 */
#include "quests/scripts/SpawnUnitsQuestScripts.h"

#include "core/container/Service.h"
#include "engine/navigation/Navigation.h"
#include "shared/data/NetworkTypesExtensions.h"

namespace Features::Quests {

void SpawnDungeonNPCQuestScript::OnRun(const SpawnDungeonNpcScriptConfig& config) {
  const Text& id = config.NpcUnitId;
  // The NPC may be spawned already: by another quest, or restored from an earlier visit.
  if (!_unitsService.GetUnitSpawned(id)) Spawn(config);
  const auto& people = _npcService.NPCs();
  // Checked apart from the spawn, so a unit that was there already is still listed, and none is
  // added twice.
  if (std::ranges::find(people, id) == people.end()) _npcService.AddNpc(id);
}

void SpawnDungeonNPCQuestScript::Spawn(const SpawnDungeonNpcScriptConfig& config) {
  Vector3 position = Network::AsEngineVector(config.Position);
  Vector3 rotation = Network::AsEngineVector(config.Rotation);
  if (config.InFrontOfPlayerOverride) {
    constexpr float Distance = 5;
    const Transform& hero = _unitsService.GetUnitView(_heroUnitSelectionService.SelectedHeroId()).GetTransform();
    position = Navigation::Trace(hero.Position(), hero.Position() + hero.Forward() * Distance).End;  // stops at a wall
    // Only the hero's yaw is used, turned by half a circle, so the NPC stands upright and faces
    // him: yaw 90 gives 270.
    rotation = Vector3(0, ToEuler(hero.Rotation()).y + 180, 0);
  }
  _unitsService.Spawn(config.NpcUnitId, config.NpcUnitType, position, rotation, config.AIType);
  // Comes after the spawn, because the unit to kill is found by its id.
  if (config.Dead) _deathService.KillUnit({nullptr, config.NpcUnitId}, Death::Corpse::Lies);
}

}  // namespace Features::Quests

template struct Core::Service<Features::Quests::SpawnDungeonNPCQuestScript>;
template struct Core::Service<Features::Quests::SpawnEnemiesQuestScript>;
