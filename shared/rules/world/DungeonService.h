#pragma once
#include "core/logging/SharedLogger.h"
#include "shared/data/configs/DungeonsConfigs.h"
#include "shared/data/Operations.h"
#include "shared/data/Profile.h"
#include "shared/rules/callbacks/OperationCallback.h"
#include "shared/rules/ISharedOperationHandler.h"

namespace Backend::Shared::Services {
class SharedContext;
}

namespace Backend::Shared::Services::DungeonService {

/// Leads the hero from dungeon to dungeon, in the order of their numbers.
class DungeonService : public Handles<CompleteDungeonOperation> {
public:
  DungeonService(ProfileDungeonsState& profileDungeonsState, const DungeonsConfig& dungeonsConfig,
                 SharedContext& sharedContext, OperationCallbacksQueue& operationCallbacksQueue,
                 ISharedLogger& sharedLogger);

  OperationCallback<Text> DungeonCompleted;

  /// The dungeon that follows the last completed one, or that one again at the end of the campaign.
  const Text& NextDungeon() const;
  const Text& LastCompletedDungeon() const { return _profileDungeonsState.LastCompletedDungeonId; }
  Network::Shared::Configs::Context::ContextType GetDungeonContext(const Text& id) const;
  bool GetDungeonSpawnTownPortal(const Text& id) const;

  /// Advances the campaign by one dungeon, whichever dungeon the hero was in.
  void Process(const CompleteDungeonOperation& operation, DateTime utcTime) override;

private:
  const DungeonConfig* FindNext() const;

  ProfileDungeonsState& _profileDungeonsState;
  const DungeonsConfig& _dungeonsConfig;
};

}  // namespace Backend::Shared::Services::DungeonService
