#pragma once

namespace Engine {

/// A small file that is written again and again and must survive a crash at any moment. Each write makes a new file,
/// waits until the disk has it and puts it in the place of the old one, which stays as the spare.
class SafeFile {
public:
  explicit SafeFile(std::filesystem::path path) : _path(std::move(path)) {}

  /// Fails when the disk does not take it; what was there before is still there then.
  void Write(std::string_view bytes);

  /// The latest content that `accept` takes, or none when there has never been one. A file that it refuses by failing
  /// is logged and set aside under another name, and the spare is tried. Fails when the disk does not give a file that
  /// is there: it may be whole, and nobody should begin anew because it belongs to another user.
  bool Read(const std::function<void(const std::string& bytes)>& accept);

private:
  std::filesystem::path Spare() const;
  void SetAside(const std::filesystem::path& file, const char* reason);

  std::filesystem::path _path;
};

}  // namespace Engine
