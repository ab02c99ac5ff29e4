#pragma once
#include "engine/base/Event.h"

namespace Engine {

/// The persistent key-value store of this device: integers and strings, the player's profile among them. The caller
/// never waits for the disk: background threads write the newest state.
class StoredSettings {
public:
  /// Reads the settings of this folder. A damaged file is renamed, and a spare copy is read instead.
  static void Open(const std::filesystem::path& folder);
  /// Whether there was something to read, and all of it was damaged.
  static bool WereLost();
  /// Flushes, and waits until the disk has everything.
  static void Close();

  /// The value of a key, or the given one when it is missing or of the other kind.
  static int GetInt(std::string_view key, int otherwise = 0);
  static std::string GetText(std::string_view key, std::string_view otherwise = {});
  static void SetInt(std::string_view key, int value);
  static void SetText(std::string_view key, std::string value);

  /// Starts writing all changes to the disk. After a write error, the next flush tries again.
  static void Flush();

  /// Raised with the reason when writing begins to fail, and not again until a write has succeeded.
  static Event<std::string>& Refused();
};

}  // namespace Engine
