/*
 * Applies DESCRIBE to the record of one text and the list of them.
 */
#include "shared/data/configs/LocalizationConfigs.h"

#include "engine/base/Describe.h"

namespace Network::Shared::Configs::Localization {
DESCRIBE(LocalizationData)
DESCRIBE(LocalizationConfig)
}  // namespace Network::Shared::Configs::Localization
