/*
 * Expands DESCRIBE for the vector and colour records, which hold plain numbers.
 */
#include "shared/data/Math.h"

#include "engine/base/Describe.h"

namespace Network::Shared::Configs::Math {

DESCRIBE(Vector2Network)
DESCRIBE(Vector2IntNetwork)
DESCRIBE(Vector3Network)
DESCRIBE(Vector4Network)
DESCRIBE(ColorNetwork)

}  // namespace Network::Shared::Configs::Math
