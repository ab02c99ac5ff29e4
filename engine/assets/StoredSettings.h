#pragma once
#include "engine/base/Event.h"

namespace Engine {

/// What the game remembers on this device from one start to the next: numbers and texts by key, the player's profile
/// among them. Nobody waits for the disk: a thread of its own writes the newest state.
class StoredSettings {
public:
  /// Reads the settings of this folder. A damaged file is set aside, and its spare takes its place.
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

  /// Sends all changes to the disk. What it refuses goes with the next flush.
  static void Flush();

  /// Raised with the reason when the disk begins to refuse what is flushed.
  static Event<std::string>& Refused();
};

}  // namespace Engine
