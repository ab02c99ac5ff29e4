#pragma once
#include "core/analytics/WindowType.h"
#include "engine/base/Text.h"

namespace Core {

/// What the player has spent currency on. Reports use the enumerators' names.
enum class SinkContext {
  MerchantPurchase,
  MercenaryUpgrade,
  MercenaryRevive,
  MercenarySummon,
  DailyQuestsRefresh,
  MercenarySlotPurchase,
};

/// What the player has received currency for.
enum class SourceContext { MerchantSale, QuestReward, MercenarySacrifice, DungeonKill, DungeonChest };

/// Receives the analytics events. Features pass only what they alone know; the implementation adds level, dungeon and
/// scene.
class IAnalyticsService {
public:
  virtual ~IAnalyticsService() = default;

  virtual void SetUserId(const Text& userId) = 0;
  virtual void SendFPSEvent(int averageFps) = 0;
  /// The time between the two is the time that the player has to wait.
  virtual void SendSceneLoadingStartedEvent(std::string_view scene) = 0;
  virtual void SendSceneLoadingCompletedEvent(std::string_view scene) = 0;

  virtual void SendSinkEvent(const Text& currency, int amount, SinkContext sinkContext, const Text& itemId) = 0;
  virtual void SendSourceEvent(const Text& currency, int amount, SourceContext sourceContext,
                               const Text& sourceConcrete) = 0;

  // How hard a dungeon was, and what the hero took home.
  virtual void SendDungeonIncomeEvent(int softAmount, int experienceAmount) = 0;
  virtual void SendDungeonCompleteDifficultyEvent(int deathAmount, int mercenaryDeathAmount, int potionsUsedAmount,
                                                  float duration, int partyMercenariesAmount) = 0;
  virtual void SendDungeonCompleteHealthEvent(int openedChestAmount) = 0;
  virtual void SendDungeonDeathDifficultyEvent(const Text& id, int deathAmount) = 0;

  // In which state the hero sets out.
  virtual void SendDungeonStartAbilitiesHealthEvent(int freeStatPoints, int freeAbilitiesPoints) = 0;
  virtual void SendDungeonStartMercsSummonHealthEvent(int64_t summonCurrencyAmount) = 0;
  virtual void SendDungeonStartMercsFormationHealthEvent(int openedSlotsAmount, int unassignedMercenariesAmount) = 0;
  virtual void SendDungeonStartMercsReviveHealthEvent(int deadMercsInPartyAmount) = 0;
  virtual void SendDungeonStartMercsUpgradeHealthEvent(int mercsMaxLevel) = 0;
  virtual void SendDungeonStartMercsFractionsHealthEvent(int fractionBonusAmountLevel1, int fractionBonusAmountLevel2,
                                                         int fractionBonusAmountLevel3) = 0;
  virtual void SendDungeonStartDailyQuestsHealthEvent(int freeDailyQuestsAmount) = 0;
  virtual void SendDungeonStartWeaponContentEvent(const Text& weaponSubType) = 0;
  virtual void SendDungeonStartAbilityContentEvent(const Text& abilityId) = 0;

  virtual void SendDailyQuestCancel(const Text& questId) = 0;
  virtual void SendTownPortalUseEvent() = 0;

  // How far new players get.
  virtual void SendDungeonStarted() = 0;
  virtual void SendDungeonComplete() = 0;
  virtual void SendFirstUnitKill() = 0;
  virtual void SendCharacterLevelUpEvent() = 0;

  /// A window that opens takes the place of the one before; after any close, none is open.
  virtual void SendWindowOpenedEvent(WindowType windowType) = 0;
  virtual void SendWindowClosedEvent(WindowType windowType) = 0;
};

}  // namespace Core
