#pragma once

namespace Engine {

/// What the game remembers on this device from one start to the next: numbers and texts by key, the player's profile
/// among them. Changes last once they were flushed, whatever happens to the program after that.
class StoredSettings {
public:
  /// Reads the settings of this folder. A damaged file is set aside, and the state before the last flush holds.
  static void Open(const std::filesystem::path& folder);

  /// The value of a key, or the given one when it is missing or of the other kind.
  static int GetInt(std::string_view key, int otherwise = 0);
  static std::string GetText(std::string_view key, std::string_view otherwise = {});
  static void SetInt(std::string_view key, int value);
  static void SetText(std::string_view key, std::string value);

  /// Puts all changes on the disk. A disk that refuses is logged, and the next flush tries again.
  static void Flush();
};

}  // namespace Engine
