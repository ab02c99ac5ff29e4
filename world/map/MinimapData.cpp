#include "world/map/MinimapData.h"

#include "engine/assets/AssetField.h"

DESCRIBE(Features::Minimap::MinimapData)
