/*
 * Applies DESCRIBE to the mercenary records, from single stats, prices and slot bonuses up to
 * MercenariesConfig, which holds the others directly or nested.
 */
#include "shared/data/configs/MercenariesConfigs.h"

#include "engine/base/Describe.h"

namespace Network::Shared::Configs::Mercenaries {
DESCRIBE(MercenaryStatUpgrade)
DESCRIBE(MercenaryConfig)
DESCRIBE(SlotPrice)
DESCRIBE(SummonCurrencyPrice)
DESCRIBE(RarityUpgradePrice)
DESCRIBE(RarityRevivePrice)
DESCRIBE(RarityUnsummonCompensation)
DESCRIBE(SlotBuff)
DESCRIBE(SlotBuffs)
DESCRIBE(StartMercenaryConfig)
DESCRIBE(MercenariesConfig)
}  // namespace Network::Shared::Configs::Mercenaries
