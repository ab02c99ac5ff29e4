#include "backend/StoredNotices.h"

#include "backend/StoredRecord.h"
#include "shared/data/ProfileExtensions.h"
#include "shared/rules/Lookup.h"
#include "shared/rules/meta/BattlePassService.h"
#include "shared/rules/quests/DailyQuestsService.h"

namespace Network {

using Backend::Shared::Data::UserProfile::ProfileExtensions;
using Backend::Shared::Services::Contains;
using Backend::Shared::Services::Find;
using Backend::Shared::Services::BattlePass::BattlePassService;
using Backend::Shared::Services::Quests::DailyQuestsService;

namespace {
constexpr std::string_view Key = "Notices";
}

DESCRIBE(StoredNotices::Record)

StoredNotices::StoredNotices(const SharedProfile& profile, DateTime now)
    : _state(*ProfileExtensions::GetFeatureState<ProfileDailyQuestsState>(profile)),
      _quests(*ProfileExtensions::GetFeatureState<ProfileQuestsState>(profile)),
      _record(LoadStoredRecord<Record>(Key)) {
  int64_t& lastRefresh = _state.LastRefreshTicks;
  if (lastRefresh <= now.Ticks) {
    // The clock may have been behind at the last start, and be right again.
    if (lastRefresh == _record.MovedTo && _record.MovedFrom <= now.Ticks) lastRefresh = _record.MovedFrom;
  } else if (_record.Previous > 0 && _record.Previous <= now.Ticks) {
    // It was ahead at the last refresh, which should not have happened yet.
    TakeCancelledBack();
    lastRefresh = now.Ticks;
  } else {
    // It is behind now. Or it is right, and new notices must not wait until the time of the last refresh.
    if (lastRefresh != _record.MovedTo) _record.MovedFrom = lastRefresh;
    lastRefresh = _record.MovedTo = now.Ticks;
  }
}

void StoredNotices::Save() const { SetStoredRecord(Key, _record); }

void StoredNotices::BeforeRefresh(SharedContext& rules, DateTime now) {
  if (rules.GetService<DailyQuestsService>().GetNextRefreshSeconds(now) > 0) return;
  auto& battlePass = rules.GetService<BattlePassService>();
  _record.Previous = _state.LastRefreshTicks;
  _record.Cancelled.clear();
  // The refresh pays for completed quests. In another season those points would be lost to this one.
  bool isOtherSeason = battlePass.GetSeasonStart({_record.Previous}).Ticks != battlePass.GetSeasonStart(now).Ticks;
  for (const QuestProgress& quest : _quests.Quests)
    if ((isOtherSeason || !quest.QuestCompleted) && Contains(_state.CurrentQuests, quest.QuestId))
      _record.Cancelled.push_back(quest);
}

void StoredNotices::TakeCancelledBack() {
  auto isOffered = [this](const Text& questId) {
    return !Find(_quests.Quests, &QuestProgress::QuestId, questId) && !Contains(_state.FinishedQuests, questId);
  };
  for (const QuestProgress& quest : std::exchange(_record.Cancelled, {})) {
    // It takes the place of a notice that the player has not accepted, of itself if it was drawn again.
    auto place = std::ranges::find(_state.CurrentQuests, quest.QuestId);
    if (place == _state.CurrentQuests.end()) place = std::ranges::find_if(_state.CurrentQuests, isOffered);
    if (place == _state.CurrentQuests.end() || !isOffered(*place)) continue;
    *place = quest.QuestId;
    _quests.Quests.push_back(quest);
  }
}

}  // namespace Network
