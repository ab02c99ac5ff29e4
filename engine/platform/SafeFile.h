#pragma once

namespace Engine {

/// A small file that is written again and again and must survive a crash at any moment. It begins with a checksum and
/// has a spare with the same content, so that no damage to one of them goes unseen or costs anything.
class SafeFile {
public:
  explicit SafeFile(std::filesystem::path path) : _path(std::move(path)) {}

  /// Takes the place of the old content at once, and outlasts the program from now on. Fails when there is no room;
  /// what was there before is still there then.
  void Write(std::string_view bytes) const;

  /// Writes the spare as well and waits until the disk has both: then they outlast a loss of power, too.
  void Secure(std::string_view bytes) const;

  /// The latest content that `accept` takes, or none when there has never been one. A file that is damaged, or that it
  /// refuses by failing, is logged and set aside under another name, and the spare is tried. Fails when the disk does
  /// not give a file that is there: it may be whole, and nobody should begin anew because it belongs to another user.
  ///
  /// A file that was written by hand has no checksum, and is for `accept` alone to judge.
  bool Read(const std::function<void(const std::string& bytes)>& accept) const;

private:
  std::filesystem::path Spare() const;

  std::filesystem::path _path;
};

}  // namespace Engine
