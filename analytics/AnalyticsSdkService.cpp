/*
 * Turns game happenings into two kinds of SDK event. A design event is a query, which starts with
 * a Root value and goes on with the parts that tell it apart, plus one number; where there is
 * nothing to measure, that number is 0. A resource event passes through SendResourceEvent, which
 * checks its currency and item against the fixed lists below. The methods keep no state of their
 * own between calls.
 */
#include "analytics/AnalyticsSdkService.h"

#include "core/container/Service.h"

namespace Features::Analytics {

namespace {

// The spellings that are sent to the SDK. A currency missing here is dropped without an error, so
// a new one must be added before its events appear.
constexpr std::string_view Currencies[] = {"coin",        "hard",          "commonCrystal",
                                           "rareCrystal", "mercenaryPart", "reviveTokenCommon"};
// Items that are reported by name; the others are merged into "none".
constexpr std::string_view ItemIds[] = {"potion_health_small", "potion_mana_small", "town_portal"};

// An exact, case-sensitive match by linear search, which is enough for such short lists.
bool Contains(std::span<const std::string_view> names, std::string_view name) {
  return std::ranges::find(names, name) != names.end();
}

}  // namespace

// Initializes the SDK during construction, so it precedes any event or user id sent through this
// object.
AnalyticsSdkService::AnalyticsSdkService(IAnalyticsSdk& sdk) : _sdk(sdk) { _sdk.Initialize(); }

void AnalyticsSdkService::SendFunnelFirstChapterLoginEvent() {
  SendDesignEvent(Query(Root::FirstChapter, FunnelEvent::Login), 0);
}

// The dungeon id is part of the query, which keeps the steps of different dungeons apart.
void AnalyticsSdkService::SendFunnelFirstChapterDungeonStartedEvent(const Text& nextDungeonId) {
  SendDesignEvent(Query(Root::FirstChapter, FunnelEvent::DungeonStarted, nextDungeonId), 0);
}

void AnalyticsSdkService::SendFunnelFirstChapterDungeonCompleteEvent(const Text& lastCompletedDungeonId) {
  SendDesignEvent(Query(Root::FirstChapter, FunnelEvent::DungeonComplete, lastCompletedDungeonId), 0);
}

void AnalyticsSdkService::SendFunnelFirstChapterFirstUnitKillEvent() {
  SendDesignEvent(Query(Root::FirstChapter, FunnelEvent::FirstUnitKill), 0);
}

// The level goes into the query and not into the value, so reaching level 2 and reaching level 3
// are separate funnel steps.
void AnalyticsSdkService::SendFunnelFirstChapterCharacterLevelUpEvent(int characterLevel) {
  SendDesignEvent(Query(Root::FirstChapter, FunnelEvent::CharacterLevelUp, characterLevel), 0);
}

// The query puts the level before the scene, the reverse of the parameter order. The session's
// length is the measured value.
void AnalyticsSdkService::SendGameLeaveEvent(std::string_view scene, int characterLevel, WindowType currentOpenedWindow,
                                             float sessionDuration) {
  SendDesignEvent(Query(Root::GameLeave, characterLevel, scene, currentOpenedWindow), sessionDuration);
}

// The average is the value, while scene and graphics level select the event. SendSceneLoadedEvent
// orders its query the same way.
void AnalyticsSdkService::SendFPSEvent(int averageFps, int graphicsLevel, std::string_view scene) {
  SendDesignEvent(Query(Root::FPSAvg, scene, graphicsLevel), averageFps);
}

void AnalyticsSdkService::SendSceneLoadedEvent(std::string_view scene, float duration, int graphicsLevel) {
  SendDesignEvent(Query(Root::SceneLoadDuration, scene, graphicsLevel), duration);
}

void AnalyticsSdkService::SendDailyQuestCancel(const Text& questId, int characterLevel) {
  SendDesignEvent(Query(Root::DailyQuestCancel, characterLevel, questId), 0);
}

void AnalyticsSdkService::SendTownPortalUseEvent(const Text& nextDungeonId) {
  SendDesignEvent(Query(Root::TownPortalUse, nextDungeonId), 0);
}

// The completion event also has a "DeathAmount" part; the differing Root value keeps the two
// apart.
void AnalyticsSdkService::SendDungeonDeathDifficultyEvent(const Text& id, int deathAmount) {
  SendDesignEvent(Query(Root::DungeonDeath, id, "DeathAmount"), deathAmount);
}

// An event carries one number, so the two kinds of income go out as two events that differ in
// their last part.
void AnalyticsSdkService::SendDungeonIncomeEvent(const Text& lastCompletedDungeonId, int softAmount,
                                                 int experienceAmount) {
  SendDesignEvent(Query(Root::DungeonIncome, lastCompletedDungeonId, "Soft"), softAmount);
  SendDesignEvent(Query(Root::DungeonIncome, lastCompletedDungeonId, "Experience"), experienceAmount);
}

void AnalyticsSdkService::SendDungeonCompleteHealthEvent(const Text& lastCompletedDungeonId, int openedChestAmount) {
  SendDesignEvent(Query(Root::DungeonComplete, lastCompletedDungeonId, "ChestsAmount"), openedChestAmount);
}

void AnalyticsSdkService::SendDungeonCompleteDifficultyEvent(const Text& lastCompletedDungeonId, int deathAmount,
                                                             int mercenaryDeathAmount, int characterLevel,
                                                             int potionsUsedAmount, float duration,
                                                             int partyMercenariesAmount) {
  // Generic, because the duration is a float and the other values are ints. Root and dungeon id
  // are fixed here, so the six events share the same beginning.
  auto send = [&](std::string_view name, auto value) {
    SendDesignEvent(Query(Root::DungeonComplete, lastCompletedDungeonId, name), value);
  };
  send("DeathAmount", deathAmount);
  send("MercDeathAmount", mercenaryDeathAmount);
  send("MercPartyAmount", partyMercenariesAmount);
  send("PotionsUsedAmount", potionsUsedAmount);
  send("Duration", duration);
  send("CharacterLevel", characterLevel);
}

// Stat points come before ability points in the parameters but after them in the events. Both are
// ints, so the compiler won't notice swapped arguments.
void AnalyticsSdkService::SendDungeonStartAbilitiesHealthEvent(int characterLevel, int freeStatPoints,
                                                               int freeAbilitiesPoints) {
  SendDesignEvent(Query(Root::DungeonStart, characterLevel, "FreeAbilityPoints"), freeAbilitiesPoints);
  SendDesignEvent(Query(Root::DungeonStart, characterLevel, "FreeStatPoints"), freeStatPoints);
}

// The 64-bit amount becomes a float on the way out. Above 16,777,216 not every whole number
// survives: 16,777,217 is sent as 16,777,216.
void AnalyticsSdkService::SendDungeonStartMercsSummonHealthEvent(int characterLevel, int64_t summonCurrencyAmount) {
  SendDesignEvent(Query(Root::DungeonStart, characterLevel, "SummonCurrency"), summonCurrencyAmount);
}

void AnalyticsSdkService::SendDungeonStartMercsFormationHealthEvent(int characterLevel, int openedSlotsAmount,
                                                                    int unassignedMercenariesAmount) {
  SendDesignEvent(Query(Root::DungeonStart, characterLevel, "OpenedFormationSlots"), openedSlotsAmount);
  SendDesignEvent(Query(Root::DungeonStart, characterLevel, "UnassignedMercsAmount"), unassignedMercenariesAmount);
}

void AnalyticsSdkService::SendDungeonStartMercsReviveHealthEvent(int characterLevel, int deadMercsInPartyAmount) {
  SendDesignEvent(Query(Root::DungeonStart, characterLevel, "PartyDeadMercs"), deadMercsInPartyAmount);
}

void AnalyticsSdkService::SendDungeonStartMercsUpgradeHealthEvent(int characterLevel, int mercsMaxLevel) {
  SendDesignEvent(Query(Root::DungeonStart, characterLevel, "MercsMaxLevel"), mercsMaxLevel);
}

// The digit at the end of the name matches the level of the bonus. All three events are sent, also
// for an amount of 0.
void AnalyticsSdkService::SendDungeonStartMercsFractionsHealthEvent(int characterLevel, int fractionBonusAmountLevel1,
                                                                    int fractionBonusAmountLevel2,
                                                                    int fractionBonusAmountLevel3) {
  SendDesignEvent(Query(Root::DungeonStart, characterLevel, "FractionsBonuses1"), fractionBonusAmountLevel1);
  SendDesignEvent(Query(Root::DungeonStart, characterLevel, "FractionsBonuses2"), fractionBonusAmountLevel2);
  SendDesignEvent(Query(Root::DungeonStart, characterLevel, "FractionsBonuses3"), fractionBonusAmountLevel3);
}

void AnalyticsSdkService::SendDungeonStartDailyQuestsHealthEvent(int characterLevel, int freeDailyQuestsAmount) {
  SendDesignEvent(Query(Root::DungeonStart, characterLevel, "FreeDailyQuests"), freeDailyQuestsAmount);
}

// A text can't be the event's number, so the subtype is a fourth part of the query and the value
// stays 0.
void AnalyticsSdkService::SendDungeonStartWeaponContentEvent(int characterLevel, const Text& weaponSubType) {
  SendDesignEvent(Query(Root::DungeonStart, characterLevel, "WeaponSubType", weaponSubType), 0);
}

void AnalyticsSdkService::SendDungeonStartAbilityContentEvent(int characterLevel, const Text& abilityId) {
  SendDesignEvent(Query(Root::DungeonStart, characterLevel, "AbilityId", abilityId), 0);
}

// Differs from SendSourceEvent in the flow it passes on. The sign of delta isn't changed on the
// way to the SDK.
void AnalyticsSdkService::SendSinkEvent(const Text& potentialCurrency, int delta, SinkContext context,
                                        const Text& itemId) {
  SendResourceEvent(ResourceFlow::Sink, potentialCurrency.View(), delta, EnumName(context), itemId.View());
}

void AnalyticsSdkService::SendSourceEvent(const Text& potentialCurrency, int delta, SourceContext context,
                                          const Text& itemId) {
  SendResourceEvent(ResourceFlow::Source, potentialCurrency.View(), delta, EnumName(context), itemId.View());
}

void AnalyticsSdkService::SendResourceEvent(ResourceFlow flow, std::string_view potentialCurrency, int delta,
                                            std::string_view context, std::string_view itemId) {
  // Translates the one currency whose incoming spelling differs from the list. This has to happen
  // before the check: "revive_token_common" itself isn't listed and would be dropped, while "coin"
  // passes through unchanged.
  std::string_view currency = potentialCurrency == "revive_token_common" ? "reviveTokenCommon" : potentialCurrency;
  if (!Contains(Currencies, currency)) return;
  // For example, "town_portal" is sent as it is, and an unlisted or empty id becomes "none".
  _sdk.NewResourceEvent(flow, currency, float(delta), context, Contains(ItemIds, itemId) ? itemId : "none");
}

}  // namespace Features::Analytics

template struct Core::Service<Features::Analytics::AnalyticsSdkService>;
