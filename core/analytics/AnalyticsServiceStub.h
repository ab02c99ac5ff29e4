/*
 * Implements the whole analytics interface with empty bodies, so that code which takes an
 * IAnalyticsService runs without sending or storing anything. It has no state: calls may come in
 * any order, and one object can serve several callers.
 */
#pragma once
#include "core/analytics/IAnalyticsService.h"

namespace Core {

/// Discards every event. For tests and gallery views; no scene uses it.
class AnalyticsServiceStub : public IAnalyticsService {
public:
  // A pure virtual method added to the interface needs an override here too, or this class becomes
  // abstract and can no longer be created.
  void SetUserId(const Text&) override {}
  void SendFPSEvent(int) override {}
  // The view is not kept, so the scene's name need only live until the call returns.
  void SendSceneLoadingStartedEvent(std::string_view) override {}
  void SendSceneLoadingCompletedEvent(std::string_view) override {}
  void SendSinkEvent(const Text&, int, SinkContext, const Text&) override {}
  void SendSourceEvent(const Text&, int, SourceContext, const Text&) override {}
  void SendDungeonIncomeEvent(int, int) override {}
  void SendDungeonCompleteDifficultyEvent(int, int, int, float, int) override {}
  void SendDungeonCompleteHealthEvent(int) override {}
  void SendDungeonDeathDifficultyEvent(const Text&, int) override {}
  void SendDungeonStartAbilitiesHealthEvent(int, int) override {}
  void SendDungeonStartMercsSummonHealthEvent(int64_t) override {}
  void SendDungeonStartMercsFormationHealthEvent(int, int) override {}
  void SendDungeonStartMercsReviveHealthEvent(int) override {}
  void SendDungeonStartMercsUpgradeHealthEvent(int) override {}
  void SendDungeonStartMercsFractionsHealthEvent(int, int, int) override {}
  void SendDungeonStartDailyQuestsHealthEvent(int) override {}
  void SendDungeonStartWeaponContentEvent(const Text&) override {}
  void SendDungeonStartAbilityContentEvent(const Text&) override {}
  void SendDailyQuestCancel(const Text&) override {}
  void SendTownPortalUseEvent() override {}
  void SendDungeonStarted() override {}
  void SendDungeonComplete() override {}
  void SendFirstUnitKill() override {}
  void SendCharacterLevelUpEvent() override {}
  // Opening and closing need not be paired here, as no open window is remembered.
  void SendWindowOpenedEvent(WindowType) override {}
  void SendWindowClosedEvent(WindowType) override {}
};

}  // namespace Core
