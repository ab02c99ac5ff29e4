#pragma once
#include "Content.h"
#include "shared/data/configs/QuestScriptsConfigs.h"
#include "shared/data/ProfileExtensions.h"
#include "shared/rules/SharedContextFactory.h"
#include "shared/rules/Vocabulary.h"

namespace ContentCheck {

using namespace Backend::Shared::Services;
using Network::Shared::Configs::Quests::QuestScriptConfig;

/// One player's game on the shared rules and the real content, without a client. It reports to the quests what happens,
/// as the trackers of the game do.
class Playthrough {
public:
  /// What the rules log as a warning or an error becomes a problem. The seed decides what is found.
  Playthrough(const Content& content, Problems& problems, uint32_t seed = 1);

  /// Applies an operation as the client does, runs its callbacks, and sends the quest events that they cause.
  template <class TOperation>
  void Apply(const TOperation& operation) {
    _context->GetOperationHandler<TOperation>()->Process(operation, Now);
    _queue.Invoke();
    SendReports();
  }

  template <class TService>
  TService& Service() {
    return _context->GetService<TService>();
  }

  const SharedProfile& Profile() const { return _profile; }

  using Parameters = SortedMap<std::string, Text>;
  /// Reports an event to the quests, if one of them tracks its type.
  void Report(const Text& objectiveType, const Parameters& parameters = {}, int64_t count = 1);

  /// The scripts of one type that the current quests run.
  template <class TScript>
  std::vector<const TScript*> QuestScripts() {
    std::vector<const TScript*> scripts;
    for (const QuestScriptConfig* script : OpenQuestScripts())
      if (auto* wanted = dynamic_cast<const TScript*>(script)) scripts.push_back(wanted);
    return scripts;
  }

  Backend::Shared::DateTime Now;
  int64_t CoinsEarned = 0;
  int64_t CoinsSpent = 0;
  const char* Place = "Hub";  // "Dungeon", or null where no quest tracks events

private:
  /// Queues a quest event from a callback, to be sent when the operation has finished.
  void Note(const Text& objectiveType, const Parameters& parameters, int64_t count = 1);
  void SendReports();
  std::vector<const QuestScriptConfig*> OpenQuestScripts();

  class Logger : public ISharedLogger {
  public:
    explicit Logger(Problems& problems) : _problems(problems) {}
    void WriteLog(const std::string&) override {}
    void WriteLogWarning(const std::string& warning) override { WriteLogError(warning); }
    void WriteLogError(const std::string& error) override { _problems.push_back("rules: " + error); }

  private:
    Problems& _problems;
  };

  class NoMail : public Mail::IMailService {
    void RemoveMail(const Text&) override {}
    void RemoveMail(std::span<const Text>) override {}
    const Mail::MailData* GetMail(const Text&) override { return nullptr; }
  };

  void OnItemTypeAdded(const Text& type, const int64_t& count);
  void OnItemTypeRemoved(const Text& type, const int64_t& count);
  void OnMercenarySummoned(const Text& id, const Text& currency);
  void OnMercenaryUpgraded(const Text& id, const int32_t& level);
  Parameters GetRarity(const Text& mercenaryId);

  const Content& _content;
  Logger _logger;
  NoMail _mail;
  SharedProfile _profile;
  OperationCallbacksQueue _queue;
  std::unique_ptr<SharedContextFactory> _factory;
  std::unique_ptr<SharedContext> _context;
  std::deque<ProcessQuestObjectiveProgressOperation> _reports;
  Subscriptions _subscriptions;
};

}  // namespace ContentCheck
