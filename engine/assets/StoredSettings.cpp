#include "engine/assets/StoredSettings.h"

#include "engine/assets/NewestWorker.h"
#include "engine/base/JsonRecords.h"
#include "engine/base/Log.h"
#include "engine/platform/SafeFile.h"
#include "engine/tasks/Frame.h"

namespace Engine {

namespace {

struct StoredValues {
  std::map<std::string, int, std::less<>> Numbers;
  std::map<std::string, std::string, std::less<>> Texts;
  RECORD(Numbers, Texts)
};
DESCRIBE(StoredValues)

/// The result of the latest flush, reported by the writer threads.
class Outcome {
public:
  /// Runs a step of a writer thread and records any exception. Returns whether it succeeded.
  bool Try(const std::function<void()>& step) {
    try {
      step();
      return true;
    } catch (const std::system_error& failure) {
      Tell(failure.code().message());
    } catch (const std::exception& failure) {
      Tell(failure.what());
    }
    return false;
  }
  /// Empty when all went well.
  void Tell(std::string problem) {
    std::lock_guard lock(_mutex);
    _problem = std::move(problem);
  }
  std::optional<std::string> Take() {
    std::lock_guard lock(_mutex);
    return std::exchange(_problem, std::nullopt);
  }

private:
  std::mutex _mutex;
  std::optional<std::string> _problem;
};

/// The file with its two threads: the first writes each state to the page cache, which is fast, and the second syncs it
/// to the disk. So a flushed state survives the end of the program, however slow the disk is.
class Writer {
public:
  Writer(SafeFile file, Outcome& outcome) : _file(std::move(file)), _outcome(outcome) {}

  void Give(const StoredValues& values) { _writing.Give(values); }

private:
  SafeFile _file;
  Outcome& _outcome;
  NewestWorker<std::string> _securing{[this](const std::string& written) {
    if (_outcome.Try([&] { _file.Secure(written); })) _outcome.Tell("");
  }};
  NewestWorker<StoredValues> _writing{
      [this](const StoredValues& values) { _outcome.Try([&] { _securing.Give(_file.Write(ToJson(values))); }); }};
};

struct State {
  void HearOutcome() {
    std::optional<std::string> problem = LastOutcome.Take();
    if (!problem) return;
    bool wasRefused = std::exchange(IsRefused, !problem->empty());
    if (!IsRefused) return;
    HasChanged = true;  // so that the next flush tries again
    if (wasRefused) return;
    Log::Error("The settings are not stored: {}", *problem);
    Refused.RaiseGuarded("full disk", *problem);
  }

  StoredValues Values;
  bool HasChanged = false;
  bool IsRefused = false;
  bool WereLost = false;
  Event<std::string> Refused;
  Outcome LastOutcome;
  std::optional<Writer> Disk;
  FrameStep Hearing{Phase::Input, "stored settings", [this] { HearOutcome(); }};
};

State& Current() {
  static State state;
  return state;
}

template <class T>
void Set(std::map<std::string, T, std::less<>>& values, std::string_view key, T value) {
  auto found = values.find(key);
  if (found != values.end() && found->second == value) return;
  values.insert_or_assign(std::string(key), std::move(value));
  Current().HasChanged = true;
}

}  // namespace

void StoredSettings::Open(const std::filesystem::path& folder) {
  State& state = Current();
  state.Disk.reset();  // waits for its pending writes
  state.HearOutcome();
  state.Values = {};
  state.HasChanged = state.IsRefused = false;
  SafeFile file(folder / "settings.json");
  state.WereLost =
      !file.Read([&](const std::string& text) { state.Values = FromJson<StoredValues>(text); }) && file.IsDamaged();
  state.Disk.emplace(std::move(file), state.LastOutcome);
}

bool StoredSettings::WereLost() { return Current().WereLost; }

void StoredSettings::Close() {
  Flush();
  Current().Disk.reset();
  Current().HearOutcome();
}

int StoredSettings::GetInt(std::string_view key, int otherwise) {
  const auto& numbers = Current().Values.Numbers;
  auto found = numbers.find(key);
  return found != numbers.end() ? found->second : otherwise;
}

std::string StoredSettings::GetText(std::string_view key, std::string_view otherwise) {
  const auto& texts = Current().Values.Texts;
  auto found = texts.find(key);
  return found != texts.end() ? found->second : std::string(otherwise);
}

void StoredSettings::SetInt(std::string_view key, int value) { Set(Current().Values.Numbers, key, value); }

void StoredSettings::SetText(std::string_view key, std::string value) {
  Set(Current().Values.Texts, key, std::move(value));
}

void StoredSettings::Flush() {
  State& state = Current();
  if (state.Disk && std::exchange(state.HasChanged, false)) state.Disk->Give(state.Values);
}

Event<std::string>& StoredSettings::Refused() { return Current().Refused; }

}  // namespace Engine
