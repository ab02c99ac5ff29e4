/*
 * Defines the record description for the list of shader paths.
 */
#include "rendering/postprocessing/AlwaysIncludedShaders.h"

#include "engine/base/Describe.h"

namespace Rendering {

DESCRIBE(AlwaysIncludedShaders)

}  // namespace Rendering
