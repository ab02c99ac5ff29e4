#include "shared/data/Math.h"

#include <bit>

#include "engine/base/Describe.h"

namespace Network::Shared::Configs::Math {

namespace {
/// The same hash for +0 and -0, and for all NaNs.
int32_t Hash(float value) {
  if (value == 0) return 0;
  return std::isnan(value) ? 0x7F800000 : std::bit_cast<int32_t>(value);
}
}  // namespace

int32_t Vector2Network::GetHashCode() const { return Hash(x) ^ Hash(y); }
int32_t Vector3Network::GetHashCode() const { return Hash(x) ^ Hash(y) ^ Hash(z); }
int32_t Vector4Network::GetHashCode() const { return Hash(x) ^ Hash(y) ^ Hash(z); }
int32_t ColorNetwork::GetHashCode() const { return Hash(r) ^ Hash(g) ^ Hash(b); }

DESCRIBE(Vector2Network)
DESCRIBE(Vector2IntNetwork)
DESCRIBE(Vector3Network)
DESCRIBE(Vector4Network)
DESCRIBE(ColorNetwork)

}  // namespace Network::Shared::Configs::Math
