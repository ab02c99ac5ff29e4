#pragma once
#include "engine/assets/StoredSettings.h"
#include "engine/base/JsonRecords.h"
#include "engine/base/Log.h"

namespace Network {

/// A record in a stored setting of its own beside the profile. One that can't be read is logged and starts anew.
template <class T>
T LoadStoredRecord(std::string_view key) {
  try {
    return FromJson<T>(StoredSettings::GetText(key, "{}"));
  } catch (const std::exception& failure) {
    Log::Error("The stored record \"{}\" cannot be read: {}", key, failure.what());
    return {};
  }
}

/// The caller flushes the settings together with the profile, so that the two always match.
template <class T>
void SetStoredRecord(std::string_view key, const T& record) {
  StoredSettings::SetText(key, ToJson(record));
}

}  // namespace Network
