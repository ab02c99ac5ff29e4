#pragma once
#include "quests/scripts/QuestScriptsFactory.h"
#include "shared/data/configs/QuestsConfigs.h"
#include "shared/rules/quests/QuestsService.h"

namespace Features::Quests {

using SharedQuestsService = Backend::Shared::Services::Quests::QuestsService;

/// Plays the scripts of all open quests: each from the start of its quest, or the opening of the scene, until its goal
/// is reached or the quest is over.
class QuestScriptsService {
public:
  using QuestsConfig = Network::Shared::Configs::Quests::QuestsConfig;

  QuestScriptsService(SharedQuestsService& sharedQuestsService, const QuestsConfig& questsConfig,
                      const QuestScriptsFactory& factory, Container& container);

private:
  struct PlayedScript {
    Text QuestId;
    Text ObjectiveId;
    std::unique_ptr<QuestScript> Script;
    bool IsStopped = false;
  };

  void Run(const Text& questId);
  void OnObjectiveProgress(const Text& questId, const Text& objectiveId, int64_t progress);
  void Stop(const std::function<bool(const PlayedScript&)>& isOver);

  const SharedQuestsService& _sharedQuestsService;
  const QuestsConfig& _questsConfig;
  const QuestScriptsFactory& _factory;
  Container& _container;
  /// Also those that have stopped: what they have left in the world is still theirs to look after.
  std::deque<PlayedScript> _scripts;
  Subscriptions _subscriptions;
};

}  // namespace Features::Quests
