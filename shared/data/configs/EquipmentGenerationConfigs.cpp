/*
 * Describes the records that drive equipment generation: drop chances, buffs, prices, rarities,
 * looks and names. Smaller records come before those that contain them, as BuffValues does before
 * MainStatBuff and BuffCommon.
 */
#include "shared/data/configs/EquipmentGenerationConfigs.h"

#include "engine/base/Describe.h"

namespace Network::Shared::Configs::Generation::Equipment {
DESCRIBE(LootGenerationEquipmentChance)
DESCRIBE(LootGenerationEquipmentDropChance)
DESCRIBE(LootGenerationEquipmentChancesConfig)
DESCRIBE(BuffValues)
DESCRIBE(MainStatBuff)
DESCRIBE(BuffCommon)
DESCRIBE(BuffStatGenerationConfig)
DESCRIBE(PriceCommon)
DESCRIBE(RarityCommon)
DESCRIBE(RarityViewVariation)
DESCRIBE(RarityView)
DESCRIBE(EquipmentSpecial)
DESCRIBE(EquipmentGenerationConfig)
DESCRIBE(RarityNames)
DESCRIBE(EquipmentNamesConfig)
}  // namespace Network::Shared::Configs::Generation::Equipment
