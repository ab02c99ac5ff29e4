#pragma once

namespace Engine {

/// A small file that is written again and again and must survive a crash at any moment. Each content has a number and a
/// checksum and lies in two places, so that no damage to one of them goes unseen or costs anything.
///
/// New files and names make others wait for the disk when it is busy. So each content first goes over the older one of
/// two spares, which only the system's memory has to take, and then in its own time into the file itself.
class SafeFile {
public:
  explicit SafeFile(std::filesystem::path path) : _path(std::move(path)) {}

  /// Lets the bytes outlast the program from now on. Returns them as Secure wants them. Fails when there is no room;
  /// what was there before is still there then.
  std::string Write(std::string_view bytes);

  /// Waits until the disk has them: then they outlast a loss of power, too.
  void Secure(std::string_view written) const;

  /// The latest content that `accept` takes, or none when there has never been one. A file that is damaged, or that it
  /// refuses by failing, is logged and set aside under another name, and the next one is tried. Fails when the disk
  /// does not give a file that is there: it may be whole, and nobody should begin anew because it belongs to another
  /// user.
  ///
  /// A file without a checksum was written by hand: it counts before all others, and is for `accept` alone to judge.
  bool Read(const std::function<void(const std::string& bytes)>& accept);
  /// Whether the reading has set anything aside.
  bool IsDamaged() const { return _isDamaged; }

private:
  std::filesystem::path Spare(int64_t number) const;
  /// Runs a step of the reading. When it fails, the file is set aside.
  bool Try(const std::filesystem::path& file, const std::function<void()>& step);

  std::filesystem::path _path;
  int64_t _number = 0;  // of the latest content
  bool _isDamaged = false;
};

}  // namespace Engine
