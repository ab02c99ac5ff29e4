#pragma once

namespace Engine {

/// A small file that is rewritten often and must survive a crash at any moment. Each version has a sequence number and
/// a checksum and is stored twice, so damage to one copy is detected and loses nothing.
///
/// Creating and renaming files blocks while the disk is busy. So Write first overwrites the older of two spare files in
/// place, which only has to reach the page cache; Secure later syncs a new file and renames it over the main one.
class SafeFile {
public:
  explicit SafeFile(std::filesystem::path path) : _path(std::move(path)) {}

  /// Writes the bytes to a spare, where they survive a crash of the program. Returns them with their header, for
  /// Secure. Throws when the disk is full; the previous version is then still there.
  std::string Write(std::string_view bytes);

  /// Stores the result of Write in the main file and waits for fsync, so that it survives a power loss too.
  void Secure(std::string_view written) const;

  /// Passes the latest version to `accept`, and returns whether any version was accepted. A file that is damaged, or
  /// that `accept` rejects by throwing, is logged and renamed, and the next one is tried; so is a folder in its place.
  /// Throws when an existing file cannot be read: it may be intact, and the player must not start over just because it
  /// belongs to another user.
  ///
  /// A file without a checksum was written by hand: it takes precedence, and only `accept` validates it.
  bool Read(const std::function<void(const std::string& bytes)>& accept);
  /// Whether Read has found a damaged or rejected file.
  bool IsDamaged() const { return _isDamaged; }

private:
  std::filesystem::path Spare(int64_t number) const;
  /// Runs a step of Read. If it throws, the file is renamed to "<name>.brokenN".
  bool Try(const std::filesystem::path& file, const std::function<void()>& step);

  std::filesystem::path _path;
  int64_t _number = 0;  // the sequence number of the latest version
  bool _isDamaged = false;
};

}  // namespace Engine
