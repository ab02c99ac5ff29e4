#include "engine/assets/Revision.h"

#include <atomic>

namespace Engine {

uint64_t Revision::Next() {
  static std::atomic<uint64_t> last = 0;  // textures are also made on background threads
  return ++last;
}

}  // namespace Engine
