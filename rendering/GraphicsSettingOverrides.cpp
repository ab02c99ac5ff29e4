/*
 * Keeps a player's graphics overrides as lists per value type and writes single options into the
 * static GraphicsSettings members. Read turns stored JSON into such lists and checks each name and
 * type against the same table that SetGraphicsSetting writes through, so an entry that survives
 * reading can also be applied. Filling the lists does not touch the live options: a caller has to
 * pass the entries of Overrides on to SetGraphicsSetting.
 */
#include "rendering/GraphicsSettingOverrides.h"

#include "engine/base/JsonRecords.h"
#include "engine/base/Log.h"
#include "rendering/GraphicsSettings.h"

namespace Rendering {

DESCRIBE(IntSettingOverride)
DESCRIBE(BoolSettingOverride)
DESCRIBE(FloatSettingOverride)
DESCRIBE(GraphicsSettingOverrides)

namespace {

using Setting = std::variant<int*, bool*, float*>;

// Returns null for an unknown name. The table is static, so the pointer stays valid after the
// call. A new option needs an entry here before it can be set or read back.
const Setting* FindSetting(std::string_view name) {
  static const std::map<std::string_view, Setting> settings{
      {"EnableEnvironmentInstancing", &GraphicsSettings::EnableEnvironmentInstancing},
      {"RenderScale", &GraphicsSettings::RenderScale},
      {"UseUpscaler", &GraphicsSettings::UseUpscaler},
      {"EnableSharpFilter", &GraphicsSettings::EnableSharpFilter},
      {"EnableBloom", &GraphicsSettings::EnableBloom},
      {"EnableSSAO", &GraphicsSettings::EnableSSAO},
      {"EnableDoF", &GraphicsSettings::EnableDoF},
      {"EnableFXAA", &GraphicsSettings::EnableFXAA},
      {"FPS", &GraphicsSettings::FPS},
  };
  auto found = settings.find(name);
  return found != settings.end() ? &found->second : nullptr;
}

template <class TOverride, class TValue>
void SetIn(std::vector<TOverride>& list, std::string_view name, TValue value) {
  auto found = std::ranges::find(list, name, &TOverride::Name);
  // Inserting may move the elements, so `found` has to be taken from the result. The new entry
  // gets its value on the next line, like an existing one.
  if (found == list.end()) found = list.insert(list.end(), {std::string(name), {}});
  found->Value = value;
}

/// Runs `read`. If it throws, logs a warning and skips that part.
void ReadPart(std::string_view what, const std::function<void()>& read) {
  try {
    read();
  } catch (const std::exception& failure) {
    Log::Warn("The stored graphics settings lose {}: {}", what, failure.what());
  }
}

template <class TOverride>
void ReadOverrides(Json root, std::string_view list, GraphicsSettingOverrides& into) {
  std::optional<Json> stored = root.Find(list);
  if (!stored) return;
  if (stored->GetKind() != Json::Kind::List) return Log::Warn("The stored graphics settings lose {}: no list", list);
  // Each element has its own ReadPart, so a bad one is dropped and the loop goes on with the next.
  for (Json element : *stored)
    ReadPart(fmt::format("one of {}", list), [&] {
      TOverride read;
      ReadJson(TOverride::Describe(), &read, element);
      const Setting* setting = FindSetting(read.Name);
      if (!setting) throw JsonError(fmt::format("\"{}\" is unknown", read.Name));
      // The list decides the expected pointer type. "FPS" in "BoolValues" asks for a bool*, but
      // the table holds an int*, so the entry is dropped.
      if (!std::holds_alternative<decltype(&read.Value)>(*setting))
        throw JsonError(fmt::format("\"{}\" is of another type", read.Name));
      // Going through Set keeps names unique: if "FPS" is stored as 30 and again as 60, one entry
      // with 60 remains.
      into.Set(read.Name, read.Value);
    });
}

}  // namespace

bool SetGraphicsSetting(std::string_view name, SettingValue value) {
  const Setting* setting = FindSetting(name);
  // Comparing indices works only while Setting and SettingValue list int, bool and float in the
  // same order. It also guarantees that the std::get below finds its type.
  if (!setting || setting->index() != value.index()) return false;
  std::visit([&](auto* target) { *target = std::get<std::remove_pointer_t<decltype(target)>>(value); }, *setting);
  return true;
}

GraphicsSettingOverrides GraphicsSettingOverrides::Read(std::string_view text,
                                                        const std::function<GraphicsLevel()>& otherwise) {
  GraphicsSettingOverrides result;
  std::optional<int64_t> level;
  // Empty text is no error: nothing is logged, the lists stay empty and `otherwise` supplies the
  // level.
  if (!text.empty())
    ReadPart("everything", [&] {
      JsonDocument document(text);
      Json root = document.Root();
      if (root.GetKind() != Json::Kind::Object) throw JsonError("no object");
      // Nested, so that a missing or invalid level does not cost the player the overrides read
      // after it.
      ReadPart("their level", [&] {
        std::optional<Json> stored = root.Find("Level");
        if (!stored) throw JsonError("there is none");
        int64_t number = stored->AsInteger();
        // Checked before the cast to GraphicsLevel below. A stored 3 throws here and leaves
        // `level` empty.
        if (number < 0 || number > 2) throw JsonError(fmt::format("there is no level {}", number));
        level = number;
      });
      ReadOverrides<IntSettingOverride>(root, "IntValues", result);
      ReadOverrides<BoolSettingOverride>(root, "BoolValues", result);
      ReadOverrides<FloatSettingOverride>(root, "FloatValues", result);
    });
  result.Level = level ? static_cast<GraphicsLevel>(*level) : otherwise();
  return result;
}

// The variant holds one type, so one of the three lists changes. The name is not checked here;
// Read drops unknown ones.
void GraphicsSettingOverrides::Set(std::string_view name, SettingValue value) {
  if (auto* number = std::get_if<int>(&value)) SetIn(IntValues, name, *number);
  if (auto* isOn = std::get_if<bool>(&value)) SetIn(BoolValues, name, *isOn);
  if (auto* fraction = std::get_if<float>(&value)) SetIn(FloatValues, name, *fraction);
}

std::vector<std::pair<std::string, SettingValue>> GraphicsSettingOverrides::Overrides() const {
  std::vector<std::pair<std::string, SettingValue>> all;
  for (auto& entry : IntValues) all.emplace_back(entry.Name, entry.Value);
  for (auto& entry : BoolValues) all.emplace_back(entry.Name, entry.Value);
  for (auto& entry : FloatValues) all.emplace_back(entry.Name, entry.Value);
  return all;
}

}  // namespace Rendering
