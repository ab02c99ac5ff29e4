#pragma once
#include <atomic>
#include <thread>

namespace Art {

/// A parallel for: calls `work` for each index below count, on all cores. It must not throw.
template <class Work>
void OnAllCores(size_t count, const Work& work) {
  std::atomic<size_t> next = 0;
  std::vector<std::jthread> threads;
  for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); i++)
    threads.emplace_back([&] {
      for (size_t at; (at = next++) < count;) work(at);
    });
}

}  // namespace Art
