#include "quests/scripts/SpawnUnitsQuestScripts.h"

#include "core/container/Service.h"
#include "engine/navigation/Navigation.h"
#include "shared/data/NetworkTypesExtensions.h"

namespace Features::Quests {

void SpawnDungeonNPCQuestScript::OnRun(const SpawnDungeonNpcScriptConfig& config) {
  const Text& id = config.NpcUnitId;
  if (_unitsService.GetUnitSpawned(id)) return;  // another quest needs him, too
  Vector3 position = Network::AsEngineVector(config.Position);
  Vector3 rotation = Network::AsEngineVector(config.Rotation);
  if (config.InFrontOfPlayerOverride) {
    constexpr float Distance = 5;
    const Transform& hero = _unitsService.GetUnitView(_heroUnitSelectionService.SelectedHeroId()).GetTransform();
    position =
        Navigation::Trace(hero.Position(), hero.Position() + hero.Forward() * Distance).End;  // not behind a wall
    rotation = Vector3(0, ToEuler(hero.Rotation()).y + 180, 0);
  }
  _unitsService.Spawn(id, config.NpcUnitType, position, rotation, config.AIType);
  if (config.Dead) _deathService.KillUnit({nullptr, id}, Death::Corpse::Lies);
  _npcService.AddNpc(id);
}

}  // namespace Features::Quests

template struct Core::Service<Features::Quests::SpawnDungeonNPCQuestScript>;
template struct Core::Service<Features::Quests::SpawnEnemiesQuestScript>;
