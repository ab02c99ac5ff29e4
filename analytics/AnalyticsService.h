#pragma once
#include "analytics/AnalyticsSdkService.h"
#include "core/container/Container.h"

namespace Features::Analytics {

/// Adds the current game state to each event: the hero's level, the dungeon progress, the scene.
class AnalyticsService : public Core::IAnalyticsService {
public:
  /// Resolves the services that it reads from the project's container.
  AnalyticsService(AnalyticsSdkService& analyticsSdkService, Core::Container& container);

  /// Sends the login event. From then on a GameLeave event is sent whenever the application loses focus.
  void SetUserId(const Text& userId) override;
  void SendFPSEvent(int averageFps) override;
  void SendSceneLoadingStartedEvent(std::string_view scene) override;
  void SendSceneLoadingCompletedEvent(std::string_view scene) override;

  void SendSinkEvent(const Text& currency, int amount, SinkContext sinkContext, const Text& itemId) override;
  void SendSourceEvent(const Text& currency, int amount, SourceContext sourceContext,
                       const Text& sourceConcrete) override;

  void SendDungeonIncomeEvent(int softAmount, int experienceAmount) override;
  void SendDungeonCompleteDifficultyEvent(int deathAmount, int mercenaryDeathAmount, int potionsUsedAmount,
                                          float duration, int partyMercenariesAmount) override;
  void SendDungeonCompleteHealthEvent(int openedChestAmount) override;
  void SendDungeonDeathDifficultyEvent(const Text& id, int deathAmount) override;

  void SendDungeonStartAbilitiesHealthEvent(int freeStatPoints, int freeAbilitiesPoints) override;
  void SendDungeonStartMercsSummonHealthEvent(int64_t summonCurrencyAmount) override;
  void SendDungeonStartMercsFormationHealthEvent(int openedSlotsAmount, int unassignedMercenariesAmount) override;
  void SendDungeonStartMercsReviveHealthEvent(int deadMercsInPartyAmount) override;
  void SendDungeonStartMercsUpgradeHealthEvent(int mercsMaxLevel) override;
  void SendDungeonStartMercsFractionsHealthEvent(int fractionBonusAmountLevel1, int fractionBonusAmountLevel2,
                                                 int fractionBonusAmountLevel3) override;
  void SendDungeonStartDailyQuestsHealthEvent(int freeDailyQuestsAmount) override;
  void SendDungeonStartWeaponContentEvent(const Text& weaponSubType) override;
  void SendDungeonStartAbilityContentEvent(const Text& abilityId) override;

  void SendDailyQuestCancel(const Text& questId) override;
  void SendTownPortalUseEvent() override;

  void SendDungeonStarted() override;
  void SendDungeonComplete() override;
  void SendFirstUnitKill() override;
  void SendCharacterLevelUpEvent() override;

  void SendWindowOpenedEvent(WindowType windowType) override { _currentOpenedWindow = windowType; }
  void SendWindowClosedEvent(WindowType) override { _currentOpenedWindow = WindowType::None; }

private:
  void OnAppFocus(bool hasFocus);

  int CharacterLevel() const;
  const Text& LastCompletedDungeonId() const;
  const Text& NextDungeonId() const;
  /// The device's default graphics level, whatever the player has chosen.
  int GraphicsLevel() const;

  AnalyticsSdkService& _analyticsSdkService;
  Core::Container& _container;
  WindowType _currentOpenedWindow = WindowType::None;
  uint32_t _sceneLoadingStartedTime;  // in milliseconds: a frame can be long while a scene is built
  Subscriptions _subscriptions;
};

}  // namespace Features::Analytics
