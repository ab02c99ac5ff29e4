/*
 * Ties the life of quest scripts to the progress of quests. A quest that starts, or is already
 * current when the service is created, has its scripts made by the factory and run. Completing an
 * objective stops the scripts tied to it, and removing the quest stops all that remain. Stopped
 * scripts stay in `_scripts`, marked so that they aren't stopped twice.
 */
#include "quests/scripts/QuestScriptsService.h"

#include "core/container/Service.h"
#include "engine/base/Guard.h"

namespace Features::Quests {

using Network::Shared::Configs::Quests::Quest;

QuestScriptsService::QuestScriptsService(SharedQuestsService& sharedQuestsService, const QuestsConfig& questsConfig,
                                         const QuestScriptsFactory& factory, Container& container)
    : _sharedQuestsService(sharedQuestsService), _questsConfig(questsConfig), _factory(factory), _container(container) {
  sharedQuestsService.QuestStarted.Subscribe(_subscriptions, this, &QuestScriptsService::Run);
  sharedQuestsService.QuestObjectiveProgressUpdated.Subscribe(_subscriptions, this,
                                                              &QuestScriptsService::OnObjectiveProgress);
  sharedQuestsService.QuestRemoved.Subscribe(_subscriptions, [this](const Text& questId) {
    Stop([&](const PlayedScript& script) { return script.QuestId == questId; });
  });
  // Comes after the subscriptions, so changes that these scripts cause are already noticed.
  for (const Text& questId : sharedQuestsService.CurrentQuests()) Run(questId);
}

void QuestScriptsService::Run(const Text& questId) {
  if (_sharedQuestsService.GetQuestCompleted(questId)) return;
  auto quest = std::ranges::find(_questsConfig.Quests, questId, &Quest::Id);
  if (quest == _questsConfig.Quests.end()) return;
  for (const auto& config : quest->Scripts) {
    const Text& objectiveId = config->ObjectiveId;
    // A script without an objective belongs to the whole quest, so it isn't skipped here and stops
    // only when the quest is removed.
    if (!objectiveId.IsNoneOrEmpty() && _sharedQuestsService.GetQuestObjectiveCompleted(questId, objectiveId)) continue;
    Guard(fmt::format("script {} of the quest {}", config->Id, questId), [&] {
      std::unique_ptr<QuestScript> script = _factory.Make(*config, _container);
      if (!script) return;
      // Stored before it runs, so that `Stop` can find it if running it completes the objective at
      // once. Adding to the end of a deque leaves references valid, so `played` holds even if more
      // scripts are added meanwhile.
      PlayedScript& played = _scripts.emplace_back(PlayedScript{questId, objectiveId, std::move(script)});
      played.Script->Run(*config);
    });
  }
}

void QuestScriptsService::OnObjectiveProgress(const Text& questId, const Text& objectiveId, int64_t) {
  // Progress short of completion, such as 2 kills of 5, stops nothing.
  if (!_sharedQuestsService.GetQuestObjectiveCompleted(questId, objectiveId)) return;
  Stop([&](const PlayedScript& script) { return script.QuestId == questId && script.ObjectiveId == objectiveId; });
}

void QuestScriptsService::Stop(const std::function<bool(const PlayedScript&)>& isOver) {
  // Goes by index, as stopping a script may start others and so add to the deque, which would
  // invalidate iterators.
  for (size_t i = 0; i < _scripts.size(); i++) {
    PlayedScript& played = _scripts[i];
    if (played.IsStopped || !isOver(played)) continue;
    // Set before the call, so a nested `Stop` passes over this script.
    played.IsStopped = true;
    Guard(fmt::format("end of a script of the quest {}", played.QuestId), [&] { played.Script->Stop(); });
  }
}

}  // namespace Features::Quests

template struct Core::Service<Features::Quests::QuestScriptsService>;
