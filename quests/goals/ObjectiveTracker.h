#pragma once
#include "backend/IBackendService.h"
#include "shared/rules/quests/QuestsService.h"

namespace Features::Quests {

using SharedQuestsService = Backend::Shared::Services::Quests::QuestsService;

/// Reports one kind of event to the quests. It knows no quest: the rules decide which objectives an event advances.
/// Events that no active quest tracks are not sent.
///
/// To add a kind of objective, derive from this class and list it among the services of the scenes where it can be
/// reached. Its type and parameter names must match those in the quest configurations.
class ObjectiveTracker {
protected:
  using TextParameters = SortedMap<std::string, Text>;
  using LogicParameters = SortedMap<std::string, bool>;

  ObjectiveTracker(Text objectiveType, Network::IBackendService& backendService,
                   const SharedQuestsService& sharedQuestsService)
      : _objectiveType(std::move(objectiveType)),
        _backendService(backendService),
        _sharedQuestsService(sharedQuestsService) {}
  ~ObjectiveTracker() = default;

  /// Whether an active quest has an objective of this type. Check it before gathering an event's parameters.
  bool IsTracked() const { return _sharedQuestsService.GetObjectiveTrackingRequired(_objectiveType); }
  void Send(int64_t count, TextParameters texts = nullptr, LogicParameters flags = nullptr) {
    if (!IsTracked()) return;
    Backend::Shared::Operations::ProcessQuestObjectiveProgressOperation progress;
    progress.ObjectiveType = _objectiveType;
    progress.Count = count;
    progress.TextParameters = std::move(texts);
    progress.LogicParameters = std::move(flags);
    _backendService.ProcessSharedOperation(progress);
  }

private:
  const Text _objectiveType;
  Network::IBackendService& _backendService;
  const SharedQuestsService& _sharedQuestsService;
};

}  // namespace Features::Quests
