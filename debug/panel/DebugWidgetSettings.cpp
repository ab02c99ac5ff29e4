/*
 * Keeps the panel's values as one JSON text under a single key of the stored settings.
 */
#include "debug/panel/DebugWidgetSettings.h"

#include "engine/assets/StoredSettings.h"
#include "engine/base/JsonRecords.h"

namespace Features::Debug {

DESCRIBE(DebugWidgetSettings)

namespace {
constexpr const char* Key = "DebugWidgetSettings";
}

DebugWidgetSettings DebugWidgetSettings::Load() {
  try {
    // When nothing is stored under the key, an empty object is parsed instead.
    return FromJson<DebugWidgetSettings>(StoredSettings::GetText(Key, "{}"));
  } catch (const JsonError&) {
    return {};
  }
}

void DebugWidgetSettings::Save() const {
  StoredSettings::SetText(Key, ToJson(*this));
  StoredSettings::Flush();
}

}  // namespace Features::Debug
