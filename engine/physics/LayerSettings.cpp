/*
 * Applies DESCRIBE to the layer settings and their nested layer type.
 */
#include "engine/physics/LayerSettings.h"

#include "engine/base/Describe.h"

DESCRIBE(Engine::LayerSettings::Layer)
DESCRIBE(Engine::LayerSettings)
