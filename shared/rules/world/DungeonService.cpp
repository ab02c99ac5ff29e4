/*
 * Walks through the dungeons by storing the id of the last completed one and looking up the next
 * by its Number. FindNext is the shared step: NextDungeon reports its result, and processing a
 * completion stores it. The order of the configured list doesn't matter, only the numbers do.
 */
#include "shared/rules/world/DungeonService.h"

#include "core/container/Service.h"
#include "shared/rules/Lookup.h"
#include "shared/rules/SharedContext.h"
#include "shared/rules/UnknownContent.h"

namespace Backend::Shared::Services::DungeonService {

DungeonService::DungeonService(ProfileDungeonsState& profileDungeonsState, const DungeonsConfig& dungeonsConfig,
                               SharedContext& sharedContext, OperationCallbacksQueue& operationCallbacksQueue,
                               ISharedLogger& sharedLogger)
    : Handles(sharedContext),
      DungeonCompleted(operationCallbacksQueue),
      _profileDungeonsState(profileDungeonsState),
      _dungeonsConfig(dungeonsConfig) {
  const Text& last = LastCompletedDungeon();
  // An unknown id is only reported and stays in the profile until a completion replaces it.
  if (!last.IsNoneOrEmpty() && !Find(dungeonsConfig.Configs, &DungeonConfig::Id, last))
    WarnOfSkipped(sharedLogger, "last completed dungeon", last, "the profile");
}

const Text& DungeonService::NextDungeon() const {
  const DungeonConfig* next = FindNext();
  return next ? next->Id : LastCompletedDungeon();
}

Network::Shared::Configs::Context::ContextType DungeonService::GetDungeonContext(const Text& id) const {
  return Get(_dungeonsConfig.Configs, &DungeonConfig::Id, id).Context;
}

bool DungeonService::GetDungeonSpawnTownPortal(const Text& id) const {
  return Get(_dungeonsConfig.Configs, &DungeonConfig::Id, id).SpawnTownPortal;
}

void DungeonService::Process(const CompleteDungeonOperation&, DateTime) {
  // Stored before the callback is queued, so that the callback carries the dungeon just completed.
  // After the last dungeon nothing is stored, and the callback repeats the last id.
  if (const DungeonConfig* next = FindNext()) _profileDungeonsState.LastCompletedDungeonId = next->Id;
  DungeonCompleted.Enqueue(LastCompletedDungeon());
}

const DungeonConfig* DungeonService::FindNext() const {
  const auto& dungeons = _dungeonsConfig.Configs;
  // Numbers must follow each other without gaps: with 1, 2 and 4, completing 2 looks for 3, finds
  // nothing and ends the campaign there.
  if (auto* current = Find(dungeons, &DungeonConfig::Id, LastCompletedDungeon()))
    return Find(dungeons, &DungeonConfig::Number, current->Number + 1);
  // A new hero, or one whose last dungeon is no longer configured.
  auto first = std::ranges::min_element(dungeons, {}, &DungeonConfig::Number);
  // With no dungeons configured, min_element returns end(), which must not be dereferenced.
  return first == dungeons.end() ? nullptr : &*first;
}

}  // namespace Backend::Shared::Services::DungeonService

template struct Core::Service<Backend::Shared::Services::DungeonService::DungeonService>;
