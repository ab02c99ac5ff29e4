/*
 * Declares one method for each happening that is reported, so that callers pass plain values and
 * never build an event id themselves. Apart from the user id, the calls end in one of two private
 * senders: one for measured or counted events, one for currency flows. The only thing stored is a
 * reference to the SDK.
 */
#pragma once
#include "analytics/IAnalyticsSdk.h"
#include "analytics/Query.h"
#include "core/analytics/IAnalyticsService.h"

namespace Features::Analytics {

using Core::SinkContext;
using Core::SourceContext;
using Core::WindowType;

/// Formats analytics events: builds their ids and restricts the currencies and items that they may name. It reads no
/// game state; every value is a parameter.
class AnalyticsSdkService {
public:
  // Keeps a reference to the SDK and initializes it, so the SDK must outlive this service.
  explicit AnalyticsSdkService(IAnalyticsSdk& sdk);

  // Handed straight to the SDK; the methods here don't add the id to their events.
  void SetExternalUserId(std::string_view userId) { _sdk.SetExternalUserId(userId); }

  // The funnel methods share one Root value and send 0 as their number: what counts is that the
  // step was reached. Nothing here prevents a repeat, so a caller that wants a step reported once
  // must see to that.
  void SendFunnelFirstChapterLoginEvent();
  void SendFunnelFirstChapterDungeonStartedEvent(const Text& nextDungeonId);
  void SendFunnelFirstChapterDungeonCompleteEvent(const Text& lastCompletedDungeonId);
  void SendFunnelFirstChapterFirstUnitKillEvent();
  void SendFunnelFirstChapterCharacterLevelUpEvent(int characterLevel);

  // The duration is the event's number; the other arguments become parts of its query.
  void SendGameLeaveEvent(std::string_view scene, int characterLevel, WindowType currentOpenedWindow,
                          float sessionDuration);
  void SendFPSEvent(int averageFps, int graphicsLevel, std::string_view scene);
  void SendSceneLoadedEvent(std::string_view scene, float duration, int graphicsLevel);
  void SendDailyQuestCancel(const Text& questId, int characterLevel);
  void SendTownPortalUseEvent(const Text& nextDungeonId);

  void SendDungeonDeathDifficultyEvent(const Text& id, int deathAmount);
  // Sends two events per call, one for each amount.
  void SendDungeonIncomeEvent(const Text& lastCompletedDungeonId, int softAmount, int experienceAmount);
  void SendDungeonCompleteHealthEvent(const Text& lastCompletedDungeonId, int openedChestAmount);
  // Sends six events per call. Five of the parameters are ints, so check their order at the call
  // site.
  void SendDungeonCompleteDifficultyEvent(const Text& lastCompletedDungeonId, int deathAmount, int mercenaryDeathAmount,
                                          int characterLevel, int potionsUsedAmount, float duration,
                                          int partyMercenariesAmount);

  // The methods of this group put the character level right after the Root value, so results can
  // be compared between levels.
  void SendDungeonStartAbilitiesHealthEvent(int characterLevel, int freeStatPoints, int freeAbilitiesPoints);
  void SendDungeonStartMercsSummonHealthEvent(int characterLevel, int64_t summonCurrencyAmount);
  void SendDungeonStartMercsFormationHealthEvent(int characterLevel, int openedSlotsAmount,
                                                 int unassignedMercenariesAmount);
  void SendDungeonStartMercsReviveHealthEvent(int characterLevel, int deadMercsInPartyAmount);
  void SendDungeonStartMercsUpgradeHealthEvent(int characterLevel, int mercsMaxLevel);
  void SendDungeonStartMercsFractionsHealthEvent(int characterLevel, int fractionBonusAmountLevel1,
                                                 int fractionBonusAmountLevel2, int fractionBonusAmountLevel3);
  void SendDungeonStartDailyQuestsHealthEvent(int characterLevel, int freeDailyQuestsAmount);
  // This method and the next report which content is in use: the id is in the query and the number
  // is 0.
  void SendDungeonStartWeaponContentEvent(int characterLevel, const Text& weaponSubType);
  void SendDungeonStartAbilityContentEvent(int characterLevel, const Text& abilityId);

  /// Sends nothing for a currency that is not on its list. An item id that is not on its list is sent as "none".
  void SendSinkEvent(const Text& potentialCurrency, int delta, SinkContext context, const Text& itemId);
  // Applies the same currency and item lists as SendSinkEvent.
  void SendSourceEvent(const Text& potentialCurrency, int delta, SourceContext context, const Text& itemId);

private:
  // A template, so that int, int64_t and float values share one path; the conversion to float
  // happens here and nowhere else for design events.
  template <class TValue>
  void SendDesignEvent(const Query& query, TValue value) {
    _sdk.NewDesignEvent(query.ToString(), float(value));
  }
  // The common end of SendSinkEvent and SendSourceEvent, and the one place where the lists are
  // applied.
  void SendResourceEvent(ResourceFlow flow, std::string_view potentialCurrency, int delta, std::string_view context,
                         std::string_view itemId);

  IAnalyticsSdk& _sdk;
};

}  // namespace Features::Analytics
