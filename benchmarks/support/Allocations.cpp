#include "Measure.h"

namespace {
thread_local int64_t count = 0;
}

int64_t Engine::Allocations() { return count; }

// Interposes the C library's malloc, so that allocations in libraries are counted too.
extern "C" void* __libc_malloc(size_t size);
extern "C" void* malloc(size_t size) {
  count++;
  return __libc_malloc(size);
}
