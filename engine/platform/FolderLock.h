#pragma once

namespace Engine {

/// Locks a folder for this program alone, for as long as this object lives. Two games that store the same profile would
/// overwrite each other's saves.
class FolderLock {
public:
  /// Throws when another program holds the lock.
  explicit FolderLock(const std::filesystem::path& folder);
  ~FolderLock();
  FolderLock(const FolderLock&) = delete;
  FolderLock& operator=(const FolderLock&) = delete;

private:
  int _folder;
};

}  // namespace Engine
