/*
 * Times writing a long-played profile to bytes and hashing them, and reading such bytes back.
 */
#include <benchmark/benchmark.h>

#include "LongPlayed.h"
#include "shared/data/BinaryRecords.h"

namespace Network::Shared {
namespace {

using namespace Backend::Shared::Data::UserProfile;

/// Serializing and hashing the profile, which follows every operation in an online game.
void WriteAndHashProfile(benchmark::State& state) {
  SharedProfile profile = LongPlayed();
  for (auto _ : state) benchmark::DoNotOptimize(ProfileExtensions::GetSerializedProfileHash(Serialize(profile)));
  MessagePackWriter writer;
  // Written once more outside the loop, only to report the size. The pointer's type must match the
  // description, which tells WriteBinary what lies there.
  WriteBinary(SharedProfile::Describe(), &profile, writer);
  state.counters["bytes"] = double(writer.Written().size());
  state.SetLabel("at most 0.3 ms");
}
BENCHMARK(WriteAndHashProfile)->Unit(benchmark::kMillisecond);

void ReadProfile(benchmark::State& state) {
  // Made once, so that only the reading is timed.
  Bytes document = Serialize(LongPlayed());
  for (auto _ : state) benchmark::DoNotOptimize(Deserialize<SharedProfile>(document));
}
BENCHMARK(ReadProfile)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Network::Shared
