/*
 * Runs the daily quest board between the shared quest rules and its window. Player actions and the
 * expired timer are sent to the backend as shared operations; the rules' events then come back,
 * and the controller turns them into widget data and raises its own added, updated and removed
 * events. An open window listens to those events and to the timer text, so it is never changed
 * directly from a click. The two availability flags are recomputed after each quest event, whether
 * or not a window is open.
 */
#include "quests/daily/DailyQuestsController.h"

#include "core/container/Service.h"
#include "core/helpers/AMath.h"
#include "engine/base/Log.h"
#include "ui/notifications/NotificationsGuard.h"

namespace Features::Quests {

using namespace Backend::Shared::Operations;
using UIBuilder::WidgetGroup;

DailyQuestsController::DailyQuestsController(
    SharedQuestsService& sharedQuestsService, DailyQuestsService& dailyQuestsService,
    const DailyQuestsConfig& dailyQuestsConfig, const QuestsConfig& questsConfig, const QuestTexts& questTexts,
    Network::IBackendService& backendService, UIBuilder::UIBuilderService& uiBuilderService,
    const Items::ItemsService& itemsService, const Timers::TimersService& timersService,
    EngineWrappers::WorldUpdate& worldUpdate, const Player::CustomInteractablesService& customInteractablesService,
    BattlePass::BattlePassService& battlePassService, Player::HeroFeatures& heroFeatures,
    Notifications::NotificationsService& notificationsService)
    : _sharedQuestsService(sharedQuestsService),
      _dailyQuestsService(dailyQuestsService),
      _dailyQuestsConfig(dailyQuestsConfig),
      _questsConfig(questsConfig),
      _questTexts(questTexts),
      _backendService(backendService),
      _uiBuilderService(uiBuilderService),
      _itemsService(itemsService),
      _timersService(timersService),
      _customInteractablesService(customInteractablesService),
      _battlePassService(battlePassService),
      _notificationsService(notificationsService) {
  // These four events carry just the quest id, so they can share one handler. The progress event
  // has two more arguments and needs a lambda that drops them.
  for (auto* changed : {&sharedQuestsService.QuestStarted, &sharedQuestsService.QuestCompleted,
                        &sharedQuestsService.QuestRewardClaimed, &sharedQuestsService.QuestRemoved})
    changed->Subscribe(_subscriptions, this, &DailyQuestsController::OnQuestChanged);
  sharedQuestsService.QuestObjectiveProgressUpdated.Subscribe(
      _subscriptions, [this](const Text& questId, const Text&, int64_t) { OnQuestChanged(questId); });
  // A quest that Describe rejects is not announced to the window, but the flags are refreshed all
  // the same.
  dailyQuestsService.DailyQuestAdded.Subscribe(_subscriptions, [this](const Text& questId) {
    if (auto quest = Describe(questId)) _questAdded.Raise(*quest);
    RefreshFlags();
  });
  dailyQuestsService.DailyQuestRemoved.Subscribe(_subscriptions, [this](const Text& questId, bool) {
    _questRemoved.Raise(questId);
    RefreshFlags();
  });
  worldUpdate.OnUpdate.Subscribe(_subscriptions, this, &DailyQuestsController::OnUpdate);
  heroFeatures.Add(Player::HeroFeatures::WithObject::DailyQuests,
                   [this](const Text& id) { return OpenDailyQuestsWindow(id); });
  // Events report only later changes, so the flags are computed once here for the quests that
  // exist already.
  RefreshFlags();
}

void DailyQuestsController::OnUpdate() {
  int64_t seconds = _dailyQuestsService.GetNextRefreshSeconds(_backendService.ServerTimeUtc());
  // This refresh goes out without AllowPurchase, unlike the one behind the window's button.
  // Exactly zero seconds does not trigger it. The remaining time is not read again here, so this
  // update shows zero and the next one picks up the new time.
  if (seconds < 0) _backendService.ProcessSharedOperation(RefreshDailyQuestsOperation());
  // Clamped before the comparison below, so -5 is shown as 0.
  seconds = std::max<int64_t>(seconds, 0);
  // Updates come far more often than the second changes, so the text is formatted only for a new
  // value. The field starts at -1, which a clamped value can't equal, so the first update sets the
  // text.
  if (seconds == _refreshSeconds) return;
  _refreshSeconds = seconds;
  _refreshTimer.Set(_timersService.GetTimerFormat(std::chrono::seconds(seconds)));
}

void DailyQuestsController::OnQuestChanged(const Text& questId) {
  // Only quests on the board are passed to the window. The flags are refreshed for other quests
  // too, because ClaimAvailable covers every current quest.
  if (std::ranges::find(_dailyQuestsService.CurrentQuests(), questId) != _dailyQuestsService.CurrentQuests().end())
    if (auto quest = Describe(questId)) _questUpdated.Raise(*quest);
  RefreshFlags();
}

void DailyQuestsController::RefreshFlags() {
  _claimAvailable.Set(std::ranges::any_of(_sharedQuestsService.CurrentQuests(), [this](const Text& questId) {
    return _sharedQuestsService.GetQuestCompleted(questId) && !_sharedQuestsService.GetQuestRewardClaimed(questId);
  }));
  _notStartedQuestsAvailable.Set(std::ranges::any_of(_dailyQuestsService.CurrentQuests(), [this](const Text& questId) {
    return GetState(questId) == DailyQuestState::Offered;
  }));
}

// The order of the checks matters. A finished quest that is no longer in progress would come out
// as Offered if the second check ran first, and Completed is told from Started only once the quest
// is known to be in progress.
DailyQuestState DailyQuestsController::GetState(const Text& questId) const {
  if (_dailyQuestsService.GetQuestFinished(questId)) return DailyQuestState::Finished;
  if (!_sharedQuestsService.GetQuestInProgress(questId)) return DailyQuestState::Offered;
  return _sharedQuestsService.GetQuestCompleted(questId) ? DailyQuestState::Completed : DailyQuestState::Started;
}

// Builds everything the widget shows for one quest. Returns nothing for a quest without texts or
// without rewards, and callers then leave it off the board.
std::optional<DailyQuestWidget::SetupData> DailyQuestsController::Describe(const Text& questId) const {
  const Quest* quest = _questTexts.Find(questId);
  if (!quest) return {};
  if (quest->Rewards.empty()) {
    // The first argument contains the quest id, so a warning about one quest does not stand in for
    // another.
    Log::WarnOnce("unpaid " + questId.Value(), "The quest {} does not hang on the board: it pays nothing", questId);
    return {};
  }
  DailyQuestState state = GetState(questId);
  std::string description = _questTexts.Localize(quest->DescriptionLocalizationKey);
  for (const QuestObjective& objective : quest->Objectives) {
    // A finished quest shows the full count without asking the rules, so an objective of 12 reads
    // 12/12.
    int64_t progress = state == DailyQuestState::Finished
                           ? objective.Count
                           : _sharedQuestsService.GetQuestObjectiveProgress(questId, objective.Id);
    // The line break goes only between parts, so a quest with an empty description does not start
    // with a blank line. Each objective adds two lines: its text, then the label with a count such
    // as 3/15.
    if (!description.empty()) description += "\n";
    description +=
        fmt::format("{}\n{}: {}/{}", _questTexts.Describe(objective),
                    _questTexts.Localize(_questsConfig.ObjectiveCountLocalizationKey), progress, objective.Count);
  }
  // Indexed below by the numeric value of the state: Completed is 2 and picks the claim text. A
  // state added to or moved in the enum needs the same change here, or the index picks the wrong
  // text or runs past the end.
  const Text* const stateTexts[] = {&_dailyQuestsConfig.AcceptDailyQuestLocalizationKey,  // in the order of the states
                                    &_dailyQuestsConfig.QuestStartedLocalizationKey,
                                    &_dailyQuestsConfig.ClaimQuestRewardLocalizationKey,
                                    &_dailyQuestsConfig.QuestCompletedLocalizationKey};
  // Only the first reward is shown. It exists, because quests without rewards have returned above.
  const auto& reward = quest->Rewards.front();
  return DailyQuestWidget::SetupData{.Id = questId,
                                     .Name = _questTexts.Localize(quest->NameLocalizationKey),
                                     .Description = std::move(description),
                                     .RewardIcon = _itemsService.GetItemIcon(reward.ItemTypeId),
                                     .RewardCount = "x" + AMath::FormatToShort(reward.Count),
                                     .State = state,
                                     .StateText = _questTexts.Localize(*stateTexts[size_t(state)])};
}

// The id is taken by value because a coroutine keeps its parameters in its own frame, where a
// reference could dangle after a suspension. The guards also live in that frame until the window
// has closed.
Task<bool> DailyQuestsController::OpenDailyQuestsWindow(Text interactableId) {
  if (interactableId != DailyQuestInteractableId()) co_return false;
  UIBuilder::WindowGuard guard(_uiBuilderService);
  // ShowWindow has to run first, since the notifications need the container of the open window.
  // Being declared after the window guard, this guard is destroyed before it.
  Notifications::NotificationsGuard notifications(_notificationsService, ShowWindow(guard).NotificationsContainer());
  ClaimWaitingRewards();  // if there is still no room, the window says so
  co_await guard.WaitForClose();
  co_return true;
}

/// Retries auto-claimed rewards for which the hero had no room. The board's badge is shown for these too.
void DailyQuestsController::ClaimWaitingRewards() {
  // Goes through all current quests, not just the daily ones. Quests that do not claim
  // automatically are left to the player's claim button.
  for (const Text& questId : _sharedQuestsService.CurrentQuests())
    if (const Quest* quest = _questTexts.Find(questId);
        quest && quest->AutoClaimReward && _sharedQuestsService.GetQuestCompleted(questId))
      _backendService.ProcessSharedOperation(ClaimQuestRewardOperation{questId});
}

DailyQuestsWindow& DailyQuestsController::ShowWindow(UIBuilder::WindowGuard& guard) {
  std::vector<DailyQuestWidget::SetupData> quests;
  for (const Text& questId : _dailyQuestsService.CurrentQuests())
    if (auto quest = Describe(questId)) quests.push_back(std::move(*quest));
  // The board may not be registered among the interactables; the window then opens with an empty
  // title.
  const auto* board = _customInteractablesService.Find(DailyQuestInteractableId());
  auto& window = guard.Show<DailyQuestsWindow>(
      "DailyQuestsWindow",
      {.Title = board ? _customInteractablesService.GetInteractableNameByType(board->Type).Value() : std::string(),
       .OnClose = guard.CloseCallback(),
       .Refresh = {.OnClick =
                       [this] {
                         // The player's click allows a purchase, so the board can be refreshed
                         // before the timer runs out.
                         _backendService.ProcessSharedOperation(RefreshDailyQuestsOperation{.AllowPurchase = true});
                       },
                   .Currency = _itemsService.GetItemIcon(_dailyQuestsConfig.CurrencyItemType),
                   .Price = AMath::FormatToShort(_dailyQuestsConfig.Price),
                   .PurchaseText = _questTexts.Localize(_dailyQuestsConfig.RefreshLocalizationKey)},
       .RefreshTimer = _refreshTimer,
       .Quests = std::move(quests),
       .QuestAdded = _questAdded,
       .QuestUpdated = _questUpdated,
       .QuestRemoved = _questRemoved,
       .Season = _battlePassService.GetBattlePassWidgetSetupData()},
      1,
      {.Hides = {WidgetGroup::ActionSlots, WidgetGroup::Mercenaries, WidgetGroup::Belt},
       .Shows = {WidgetGroup::Currencies},
       .Reports = Core::WindowType::Daily});
  // The handler only sends the operation. The widget changes when the rules raise their event and
  // OnQuestChanged passes the new state on.
  window.AcceptQuest.Subscribe(_subscriptions, [this](const Text& questId) {
    _backendService.ProcessSharedOperation(StartDailyQuestOperation{questId});
  });
  window.ClaimReward.Subscribe(_subscriptions, [this](const Text& questId) {
    _backendService.ProcessSharedOperation(ClaimQuestRewardOperation{questId});
  });
  return window;
}

}  // namespace Features::Quests

// Explicit instantiation, which makes the compiler emit the service code for this class here.
template struct Core::Service<Features::Quests::DailyQuestsController>;
