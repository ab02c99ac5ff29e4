#pragma once

namespace Wiring {

/// The game's content, which can be loaded for as long as this object lives: every kind of file and every component is
/// known, and the layers are set.
class OpenedContent {
public:
  /// Of several files with one path the first folder's counts. Throws when a folder is missing, or when they hold no
  /// content of the game.
  explicit OpenedContent(const std::vector<std::filesystem::path>& folders = {"assets", "build/assets"});
  ~OpenedContent();
  OpenedContent(const OpenedContent&) = delete;
  OpenedContent& operator=(const OpenedContent&) = delete;
};

}  // namespace Wiring
