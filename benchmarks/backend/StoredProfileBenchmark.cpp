#include <benchmark/benchmark.h>

#include "backend/StoredProfile.h"
#include "engine/assets/StoredSettings.h"
#include "LongPlayed.h"
#include "TemporaryFolder.h"

namespace Network {
namespace {

/// The cost of saving the profile, paid offline by every frame with an operation.
void StoreProfile(benchmark::State& state) {
  TemporaryFolder user;
  StoredSettings::Open(user.Path);
  SharedProfile profile = Shared::LongPlayed();
  for (auto _ : state) {
    profile.Version++;
    StoredProfile::Save(profile);
  }
  StoredSettings::Close();
  state.SetLabel("at most 0.2 ms");
}
BENCHMARK(StoreProfile)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Network
