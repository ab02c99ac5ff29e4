/*
 * Derives the current story quest from the stored id of the last completed one and the order of
 * the configured list. The constructor and OnQuestCompleted both end in TryStartNextQuest, which
 * finds that id and starts the quest after it. Progress is nothing but this one id in the profile.
 */
#include "shared/rules/quests/StoryQuestsService.h"

#include "core/container/Service.h"
#include "shared/rules/Lookup.h"
#include "shared/rules/UnknownContent.h"

namespace Backend::Shared::Services::Quests {

StoryQuestsService::StoryQuestsService(ProfileStoryQuestsState& profileStoryQuestsState,
                                       const StoryQuestsConfig& storyQuestsConfig, QuestsService& questsService,
                                       ISharedLogger& sharedLogger)
    : _profileStoryQuestsState(profileStoryQuestsState),
      _storyQuestsConfig(storyQuestsConfig),
      _questsService(questsService),
      _sharedLogger(sharedLogger) {
  // Subscribed before the first quest is started, so a completion raised during that start already
  // reaches OnQuestCompleted.
  questsService.QuestCompletedInternal.Subscribe(_subscriptions, this, &StoryQuestsService::OnQuestCompleted);
  const Text& last = profileStoryQuestsState.LastCompletedQuestId;
  if (!last.IsNoneOrEmpty() && !Find(storyQuestsConfig.Quests, &StoryQuest::QuestId, last))
    WarnOfSkipped(sharedLogger, "last completed story quest", last, "the profile");
  TryStartNextQuest();
}

void StoryQuestsService::OnQuestCompleted(const Text& questId) {
  // Completions of quests outside the story neither move the progress nor start anything.
  if (!Find(_storyQuestsConfig.Quests, &StoryQuest::QuestId, questId)) return;
  // Must be stored first, because TryStartNextQuest reads its position from here.
  _profileStoryQuestsState.LastCompletedQuestId = questId;
  TryStartNextQuest();
}

void StoryQuestsService::TryStartNextQuest() {
  const auto& story = _storyQuestsConfig.Quests;
  auto next = std::ranges::find(story, _profileStoryQuestsState.LastCompletedQuestId, &StoryQuest::QuestId);
  // Without a completed quest, or with one that is no longer in the story, the story begins again.
  next = next == story.end() ? story.begin() : next + 1;
  // With quests A, B and C, a stored A leads to B, and a stored C ends here with nothing started.
  // An empty list also ends here, as its begin() equals its end().
  if (next == story.end()) return;
  if (_questsService.GetQuestExists(next->QuestId))
    _questsService.StartQuest(next->QuestId);
  else  // the story stalls, but the player can still play
    WarnOfSkipped(_sharedLogger, "quest", next->QuestId, "the story");
}

}  // namespace Backend::Shared::Services::Quests

template struct Core::Service<Backend::Shared::Services::Quests::StoryQuestsService>;
