#pragma once
#include "quests/scripts/QuestScriptsFactory.h"
#include "shared/data/configs/QuestsConfigs.h"
#include "shared/rules/quests/QuestsService.h"

namespace Features::Quests {

using SharedQuestsService = Backend::Shared::Services::Quests::QuestsService;

/// Runs the scripts of all active quests: each from the start of its quest, or the opening of the scene, until its
/// objective is completed or the quest is removed.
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
  /// Includes stopped scripts, which still handle what they left in the world.
  std::deque<PlayedScript> _scripts;
  Subscriptions _subscriptions;
};

}  // namespace Features::Quests
