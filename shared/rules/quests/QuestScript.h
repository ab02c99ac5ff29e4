#pragma once
#include "shared/data/configs/QuestScriptsConfigs.h"
#include "shared/rules/Vocabulary.h"

namespace Backend::Shared::Services::Quests {

/// Changes the world while a quest runs.
class QuestScript {
public:
  virtual ~QuestScript() = default;
  virtual void Run(const QuestScriptConfig& config) = 0;
  virtual void Stop() = 0;
};

/// A script for one kind of configuration.
template <class T>
class QuestScriptOf : public QuestScript {
public:
  void Run(const QuestScriptConfig& config) final { OnRun(dynamic_cast<const T&>(config)); }

protected:
  virtual void OnRun(const T& config) = 0;
};

}  // namespace Backend::Shared::Services::Quests
