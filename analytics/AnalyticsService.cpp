/*
 * Forwards game events to AnalyticsSdkService and fills in what the callers don't pass: the hero's
 * level, the dungeon ids, the graphics level, the scene name. The private getters resolve their
 * source service from the container on each call, so an event describes the game at the moment of
 * sending. The class itself remembers only two things between calls: when scene loading began and
 * which window is open. Events that name a dungeon depend on the progress DungeonService holds at
 * that moment, so callers must send them at the right point of a run.
 */
#include "analytics/AnalyticsService.h"

#include "core/container/Service.h"
#include "core/context/DebugInfoService.h"
#include "engine/platform/Application.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/Clock.h"
#include "rendering/GraphicsService.h"
#include "shared/rules/hero/PlayerLevelService.h"
#include "shared/rules/world/DungeonService.h"

namespace Features::Analytics {

using Backend::Shared::Services::DungeonService::DungeonService;
using Backend::Shared::Services::PlayerExperience::PlayerLevelService;

// The loading clock starts at construction, so a SendSceneLoadingCompletedEvent that had no
// started event before it measures from here and not from an unset value.
AnalyticsService::AnalyticsService(AnalyticsSdkService& analyticsSdkService, Core::Container& container)
    : _analyticsSdkService(analyticsSdkService),
      _container(container),
      _sceneLoadingStartedTime(Clock::Milliseconds()) {}

// Read afresh and never cached, because the level can rise between two events.
int AnalyticsService::CharacterLevel() const { return _container.Resolve<PlayerLevelService>().Level(); }

const Text& AnalyticsService::LastCompletedDungeonId() const {
  return _container.Resolve<DungeonService>().LastCompletedDungeon();
}

const Text& AnalyticsService::NextDungeonId() const { return _container.Resolve<DungeonService>().NextDungeon(); }

int AnalyticsService::GraphicsLevel() const {
  return int(_container.Resolve<Rendering::GraphicsService>().GetDefaultLevel());
}

// The SDK service gets the result of MarkOf and not the id as passed in. The user id is set before
// the login event goes out, so that the event follows the identification.
void AnalyticsService::SetUserId(const Text& userId) {
  _analyticsSdkService.SetExternalUserId(Core::DebugInfoService::MarkOf(userId.View()));
  _analyticsSdkService.SendFunnelFirstChapterLoginEvent();
  // Subscribed here and not in the constructor, so no leave event can go out before a user id has
  // been set.
  Application::FocusChanged().Subscribe(_subscriptions, this, &AnalyticsService::OnAppFocus);
}

void AnalyticsService::OnAppFocus(bool hasFocus) {
  // Only losing focus counts as leaving; getting it back sends nothing.
  if (hasFocus) return;
  // The window is the one from the latest SendWindowOpenedEvent, or None once a close event has
  // come in.
  _analyticsSdkService.SendGameLeaveEvent(Scenes::MainName(), CharacterLevel(), _currentOpenedWindow,
                                          Clock::RealTime());
}

void AnalyticsService::SendFPSEvent(int averageFps) {
  _analyticsSdkService.SendFPSEvent(averageFps, GraphicsLevel(), Scenes::MainName());
}

// The scene name is ignored because there is a single start time. A second start before the
// completion replaces the first.
void AnalyticsService::SendSceneLoadingStartedEvent(std::string_view) {
  _sceneLoadingStartedTime = Clock::Milliseconds();
}

void AnalyticsService::SendSceneLoadingCompletedEvent(std::string_view scene) {
  // The difference is cast to float before the division, so the fraction of a second survives:
  // 2500 ms becomes 2.5, where integer division would give 2.
  float duration = float(Clock::Milliseconds() - _sceneLoadingStartedTime) / 1000;
  _analyticsSdkService.SendSceneLoadedEvent(scene, duration, GraphicsLevel());
}

// Passed on unchanged: unlike the dungeon events, resource events get no level or dungeon id added
// here.
void AnalyticsService::SendSinkEvent(const Text& currency, int amount, SinkContext sinkContext, const Text& itemId) {
  _analyticsSdkService.SendSinkEvent(currency, amount, sinkContext, itemId);
}

void AnalyticsService::SendSourceEvent(const Text& currency, int amount, SourceContext sourceContext,
                                       const Text& sourceConcrete) {
  _analyticsSdkService.SendSourceEvent(currency, amount, sourceContext, sourceConcrete);
}

// The id is looked up and not passed in, so DungeonService must already have recorded the
// completion when this is called. The two other SendDungeonComplete... events with amounts follow
// the same rule.
void AnalyticsService::SendDungeonIncomeEvent(int softAmount, int experienceAmount) {
  _analyticsSdkService.SendDungeonIncomeEvent(LastCompletedDungeonId(), softAmount, experienceAmount);
}

void AnalyticsService::SendDungeonCompleteDifficultyEvent(int deathAmount, int mercenaryDeathAmount,
                                                          int potionsUsedAmount, float duration,
                                                          int partyMercenariesAmount) {
  _analyticsSdkService.SendDungeonCompleteDifficultyEvent(LastCompletedDungeonId(), deathAmount, mercenaryDeathAmount,
                                                          CharacterLevel(), potionsUsedAmount, duration,
                                                          partyMercenariesAmount);
}

void AnalyticsService::SendDungeonCompleteHealthEvent(int openedChestAmount) {
  _analyticsSdkService.SendDungeonCompleteHealthEvent(LastCompletedDungeonId(), openedChestAmount);
}

// The caller supplies the id here: a death happens before the dungeon is completed, so
// LastCompletedDungeonId could name a different one.
void AnalyticsService::SendDungeonDeathDifficultyEvent(const Text& id, int deathAmount) {
  _analyticsSdkService.SendDungeonDeathDifficultyEvent(id, deathAmount);
}

// Like the other SendDungeonStart... health and content events, this one puts the hero's level in
// front of the caller's values.
void AnalyticsService::SendDungeonStartAbilitiesHealthEvent(int freeStatPoints, int freeAbilitiesPoints) {
  _analyticsSdkService.SendDungeonStartAbilitiesHealthEvent(CharacterLevel(), freeStatPoints, freeAbilitiesPoints);
}

void AnalyticsService::SendDungeonStartMercsSummonHealthEvent(int64_t summonCurrencyAmount) {
  _analyticsSdkService.SendDungeonStartMercsSummonHealthEvent(CharacterLevel(), summonCurrencyAmount);
}

void AnalyticsService::SendDungeonStartMercsFormationHealthEvent(int openedSlotsAmount,
                                                                 int unassignedMercenariesAmount) {
  _analyticsSdkService.SendDungeonStartMercsFormationHealthEvent(CharacterLevel(), openedSlotsAmount,
                                                                 unassignedMercenariesAmount);
}

void AnalyticsService::SendDungeonStartMercsReviveHealthEvent(int deadMercsInPartyAmount) {
  _analyticsSdkService.SendDungeonStartMercsReviveHealthEvent(CharacterLevel(), deadMercsInPartyAmount);
}

void AnalyticsService::SendDungeonStartMercsUpgradeHealthEvent(int mercsMaxLevel) {
  _analyticsSdkService.SendDungeonStartMercsUpgradeHealthEvent(CharacterLevel(), mercsMaxLevel);
}

void AnalyticsService::SendDungeonStartMercsFractionsHealthEvent(int fractionBonusAmountLevel1,
                                                                 int fractionBonusAmountLevel2,
                                                                 int fractionBonusAmountLevel3) {
  _analyticsSdkService.SendDungeonStartMercsFractionsHealthEvent(CharacterLevel(), fractionBonusAmountLevel1,
                                                                 fractionBonusAmountLevel2, fractionBonusAmountLevel3);
}

void AnalyticsService::SendDungeonStartDailyQuestsHealthEvent(int freeDailyQuestsAmount) {
  _analyticsSdkService.SendDungeonStartDailyQuestsHealthEvent(CharacterLevel(), freeDailyQuestsAmount);
}

void AnalyticsService::SendDungeonStartWeaponContentEvent(const Text& weaponSubType) {
  _analyticsSdkService.SendDungeonStartWeaponContentEvent(CharacterLevel(), weaponSubType);
}

void AnalyticsService::SendDungeonStartAbilityContentEvent(const Text& abilityId) {
  _analyticsSdkService.SendDungeonStartAbilityContentEvent(CharacterLevel(), abilityId);
}

// The level comes after the quest id here, the other way round from the dungeon start events.
void AnalyticsService::SendDailyQuestCancel(const Text& questId) {
  _analyticsSdkService.SendDailyQuestCancel(questId, CharacterLevel());
}

void AnalyticsService::SendTownPortalUseEvent() { _analyticsSdkService.SendTownPortalUseEvent(NextDungeonId()); }

// Takes the id from NextDungeon, while SendDungeonComplete takes it from LastCompletedDungeon. The
// pair relies on DungeonService moving its progress on between the two calls.
void AnalyticsService::SendDungeonStarted() {
  _analyticsSdkService.SendFunnelFirstChapterDungeonStartedEvent(NextDungeonId());
}

void AnalyticsService::SendDungeonComplete() {
  _analyticsSdkService.SendFunnelFirstChapterDungeonCompleteEvent(LastCompletedDungeonId());
}

void AnalyticsService::SendFirstUnitKill() { _analyticsSdkService.SendFunnelFirstChapterFirstUnitKillEvent(); }

// The new level isn't a parameter but is read from PlayerLevelService, which must therefore hold
// the new value by the time it announces the level.
void AnalyticsService::SendCharacterLevelUpEvent() {
  _analyticsSdkService.SendFunnelFirstChapterCharacterLevelUpEvent(CharacterLevel());
}

}  // namespace Features::Analytics

// Explicit instantiation: the members of Core::Service for this type are generated in this source
// file, where the class is fully defined.
template struct Core::Service<Features::Analytics::AnalyticsService>;
