#pragma once

namespace Wiring {

/// Keeps the game's assets open for its lifetime. Also registers all asset types and components, and sets the physics
/// layers.
class OpenedContent {
public:
  /// When several folders have a file with the same path, the first folder wins. Throws when a folder is missing, or
  /// when the folders don't hold the game's content.
  explicit OpenedContent(const std::vector<std::filesystem::path>& folders = {"assets", "build/assets"});
  ~OpenedContent();
  OpenedContent(const OpenedContent&) = delete;
  OpenedContent& operator=(const OpenedContent&) = delete;
};

}  // namespace Wiring
