/*
 * Compares reading JSON into records with parsing the same text by rapidjson alone. Both run back
 * to back in each pass, and the result is the ratio of their summed times.
 */
#include <benchmark/benchmark.h>

#include <chrono>

#include "engine/base/JsonRecords.h"

#include <rapidjson/document.h>

namespace Engine {
namespace {

struct Part {
  std::string Name;
  int32_t Count = 0;
  float Share = 0;
  bool Visible = false;
  std::vector<int32_t> Numbers;
  RECORD(Name, Count, Share, Visible, Numbers)
};
DESCRIBE(Part)

/// Records from JSON against a mere parse of the same text.
void ReadRecordsFromJson(benchmark::State& state) {
  std::vector<Part> parts;
  // Part 3, for example, is "part 3" with count 3, share 0.43, not visible, and numbers 1, 2, 3.
  for (int i = 0; i < 50'000; i++) parts.push_back({fmt::format("part {}", i), i, float(i) / 7, i % 2 == 0, {1, 2, i}});
  std::string text = ToJson(parts);

  using Clock = std::chrono::steady_clock;
  Clock::duration records{};
  Clock::duration parse{};
  for (auto _ : state) {
    auto start = Clock::now();
    // The temporary vector dies at the end of this statement, so freeing the records counts
    // towards their time. The document below is freed after the last clock reading.
    benchmark::DoNotOptimize(FromJson<std::vector<Part>>(text));
    auto middle = Clock::now();
    rapidjson::Document document;
    document.Parse<rapidjson::kParseFullPrecisionFlag | rapidjson::kParseValidateEncodingFlag>(text.data());
    benchmark::DoNotOptimize(document);
    records += middle - start;
    parse += Clock::now() - middle;
  }
  state.counters["times_the_parse"] = double(records.count()) / double(parse.count());
  state.SetLabel("at most 3 times_the_parse");
}
BENCHMARK(ReadRecordsFromJson)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Engine
