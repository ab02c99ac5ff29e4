#include <atomic>

#include "Measure.h"

namespace {
std::atomic<int64_t> count = 0;
}

int64_t Engine::Allocations() { return count; }

// Stands before the C library's own, so that the libraries' requests are counted, too.
extern "C" void* __libc_malloc(size_t size);
extern "C" void* malloc(size_t size) {
  count.fetch_add(1, std::memory_order_relaxed);
  return __libc_malloc(size);
}
