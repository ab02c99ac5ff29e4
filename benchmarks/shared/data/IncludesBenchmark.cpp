#include <benchmark/benchmark.h>
#include <sys/resource.h>

#include "TemporaryFolder.h"

namespace Network::Shared {
namespace {

/// The CPU time of this process's children, in seconds. Unlike wall time it doesn't depend on the machine's load.
double TakenByPrograms() {
  rusage taken{};
  getrusage(RUSAGE_CHILDREN, &taken);
  auto seconds = [](const timeval& time) { return double(time.tv_sec) + double(time.tv_usec) / 1e6; };
  return seconds(taken.ru_utime) + seconds(taken.ru_stime);
}

/// The compile time that including all of the game's records adds to a file.
void IncludeAllRecords(benchmark::State& state) {
  TemporaryFolder folder;
  std::string records;
  for (const auto& entry : std::filesystem::recursive_directory_iterator("shared/data"))
    if (entry.path().extension() == ".h") records += fmt::format("#include \"{}\"\n", entry.path().string());
  auto compile = [&](const std::string& text) {
    folder.Write("all.cpp", text);
    double before = TakenByPrograms();
    std::string command =
        fmt::format("c++ -std=c++20 -fsyntax-only -I . -include Prelude.h '{}'", (folder.Path / "all.cpp").string());
    if (std::system(command.c_str()) != 0) state.SkipWithError("the records do not compile");
    return TakenByPrograms() - before;
  };
  for (auto _ : state) state.SetIterationTime(std::max(compile(records) - compile(""), 0.0));
  state.SetLabel("at most 1000 ms");
}
BENCHMARK(IncludeAllRecords)->Iterations(3)->UseManualTime()->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Network::Shared
