#pragma once
#include "backend/IBackendService.h"
#include "shared/rules/quests/QuestsService.h"

namespace Features::Quests {

using SharedQuestsService = Backend::Shared::Services::Quests::QuestsService;

/// Reports one kind of event to the quests. It knows none of them: the rules decide which goals an event advances. What
/// no open quest asks for is not even sent.
///
/// A new kind of goal is a class derived from this one, in the lists of the scenes where it can be reached. Its type
/// and the names of its parameters are what the configurations of quests call them by.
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

  /// Whether an open quest has such a goal: asked before an event is looked at closely.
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
