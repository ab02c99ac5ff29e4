/*
 * Describes the dialog records, from the single phrase up to the list for all units, and the
 * settings for running them.
 */
#include "shared/data/configs/DialogsConfigs.h"

#include "engine/base/Describe.h"

namespace Network::Shared::Configs::Dialogs {
DESCRIBE(PhraseData)
DESCRIBE(DialogData)
DESCRIBE(UnitDialogData)
DESCRIBE(DialogsConfig)
DESCRIBE(DialogsSettingsConfig)
}  // namespace Network::Shared::Configs::Dialogs
