/*
 * Describes the camera settings record to the engine's record system.
 */
#include "shared/data/configs/CameraConfigs.h"

#include "engine/base/Describe.h"

namespace Network::Shared::Configs::Camera {
DESCRIBE(CameraConfig)
}  // namespace Network::Shared::Configs::Camera
