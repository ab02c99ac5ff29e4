#pragma once
#include "shared/rules/quests/QuestsService.h"

namespace Backend::Shared::Services::Quests {

/// Runs the chain of story quests: each completed quest starts the next one.
class StoryQuestsService {
public:
  StoryQuestsService(ProfileStoryQuestsState& profileStoryQuestsState, const StoryQuestsConfig& storyQuestsConfig,
                     QuestsService& questsService, ISharedLogger& sharedLogger);

private:
  void OnQuestCompleted(const Text& questId);
  void TryStartNextQuest();

  ProfileStoryQuestsState& _profileStoryQuestsState;
  const StoryQuestsConfig& _storyQuestsConfig;
  QuestsService& _questsService;
  ISharedLogger& _sharedLogger;
  Subscriptions _subscriptions;
};

}  // namespace Backend::Shared::Services::Quests
