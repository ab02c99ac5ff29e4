/*
 * Draws 128 bits from random_device, six of which give way to the GUID's version and variant
 * marks.
 */
#include "engine/base/SecretId.h"

#include <random>

namespace Engine {

std::string MakeSecretId() {
  std::random_device chance;
  uint32_t a = chance(), b = chance(), c = chance(), d = chance();
  return fmt::format("{:08x}-{:04x}-4{:03x}-{:04x}-{:04x}{:08x}", a, b >> 16, b & 0xfff, (c & 0x3fff) | 0x8000, c >> 16,
                     d);
}

}  // namespace Engine
