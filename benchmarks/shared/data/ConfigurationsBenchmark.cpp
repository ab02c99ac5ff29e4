/*
 * Times turning the texts of all configuration documents into records. The files are read
 * beforehand, so the disk stays out of the time.
 */
#include <benchmark/benchmark.h>

#include "engine/base/JsonRecords.h"
#include "engine/base/ReadFile.h"
#include "shared/data/configs/Configuration.h"

namespace Network::Shared::Configs {
namespace {

/// Every document that the game ships, as at a cold start.
void ReadAllConfigurations(benchmark::State& state) {
  std::vector<std::string> documents;
  std::error_code missing;
  // With an error code the iterator does not throw if the folder is missing: the loop then has no
  // entries, and the check below reports the error.
  for (const auto& entry : std::filesystem::directory_iterator("assets/Configs", missing)) {
    if (entry.is_directory() || entry.path().string().ends_with(".settings.json")) continue;
    documents.push_back(ReadFile(entry.path()));
  }
  if (missing) state.SkipWithError("run it from the project's folder");
  for (auto _ : state)
    for (const std::string& document : documents) benchmark::DoNotOptimize(Configuration::Read(document));
  state.counters["documents"] = double(documents.size());
  state.SetLabel("at most 50 ms");
}
BENCHMARK(ReadAllConfigurations)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Network::Shared::Configs
