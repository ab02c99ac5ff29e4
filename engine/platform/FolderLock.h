#pragma once

namespace Engine {

/// Keeps a folder for this program alone, for as long as this object lives. Two games that store the same profile would
/// write it over each other.
class FolderLock {
public:
  /// Fails when another program has it.
  explicit FolderLock(const std::filesystem::path& folder);
  ~FolderLock();
  FolderLock(const FolderLock&) = delete;
  FolderLock& operator=(const FolderLock&) = delete;

private:
  int _folder;
};

}  // namespace Engine
