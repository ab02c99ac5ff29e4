#include "engine/assets/StoredSettings.h"

#include "engine/base/JsonRecords.h"
#include "engine/base/Log.h"
#include "engine/platform/SafeFile.h"

namespace Engine {

namespace {

struct StoredValues {
  std::map<std::string, int, std::less<>> Numbers;
  std::map<std::string, std::string, std::less<>> Texts;
  RECORD(Numbers, Texts)
};
DESCRIBE(StoredValues)

struct {
  std::optional<SafeFile> File;
  StoredValues Values;
  bool HasChanged = false;
} state;

template <class T>
void Set(std::map<std::string, T, std::less<>>& values, std::string_view key, T value) {
  auto found = values.find(key);
  if (found != values.end() && found->second == value) return;
  values.insert_or_assign(std::string(key), std::move(value));
  state.HasChanged = true;
}

}  // namespace

void StoredSettings::Open(const std::filesystem::path& folder) {
  state.File.emplace(folder / "settings.json");
  state.Values = {};
  state.HasChanged = false;
  state.File->Read([](const std::string& text) { state.Values = FromJson<StoredValues>(text); });
}

int StoredSettings::GetInt(std::string_view key, int otherwise) {
  auto found = state.Values.Numbers.find(key);
  return found != state.Values.Numbers.end() ? found->second : otherwise;
}

std::string StoredSettings::GetText(std::string_view key, std::string_view otherwise) {
  auto found = state.Values.Texts.find(key);
  return found != state.Values.Texts.end() ? found->second : std::string(otherwise);
}

void StoredSettings::SetInt(std::string_view key, int value) { Set(state.Values.Numbers, key, value); }

void StoredSettings::SetText(std::string_view key, std::string value) {
  Set(state.Values.Texts, key, std::move(value));
}

void StoredSettings::Flush() {
  if (!state.File || !state.HasChanged) return;
  try {
    state.File->Write(ToJson(state.Values));
    state.HasChanged = false;
  } catch (const std::exception& failure) {
    Log::Error("The settings are not stored: {}", failure.what());
  }
}

}  // namespace Engine
