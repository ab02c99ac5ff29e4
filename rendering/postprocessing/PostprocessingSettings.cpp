/*
 * Holds the DESCRIBE entry for the settings asset's recorded fields.
 */
#include "rendering/postprocessing/PostprocessingSettings.h"

#include "engine/assets/AssetField.h"

namespace Rendering {

DESCRIBE(PostprocessingSettings)

}  // namespace Rendering
