#pragma once
#include "analytics/AnalyticsSdkService.h"
#include "core/container/Container.h"

namespace Features::Analytics {

/// Adds to each report what can be read from the game at that moment: the hero's level, how far he has come, the scene.
class AnalyticsService : public Core::IAnalyticsService {
public:
  /// Reads the game through the container that outlives the scenes.
  AnalyticsService(AnalyticsSdkService& analyticsSdkService, Core::Container& container);

  /// Begins the player's story. From now on it also tells when he turns to something else.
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
  /// The level that suits the device, whatever the player has chosen.
  int GraphicsLevel() const;

  AnalyticsSdkService& _analyticsSdkService;
  Core::Container& _container;
  WindowType _currentOpenedWindow = WindowType::None;
  uint32_t _sceneLoadingStartedTime;  // in milliseconds: a frame can be long while a scene is built
  Subscriptions _subscriptions;
};

}  // namespace Features::Analytics
