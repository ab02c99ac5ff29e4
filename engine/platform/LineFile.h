#pragma once
#include <condition_variable>
#include <mutex>
#include <thread>

namespace Engine {

/// A text file that grows by a line at a time. A background thread writes it: Add never waits for the disk, and a
/// moment later the line survives even a crash of the program.
class LineFile {
public:
  /// Truncates the file. If it can't be written, that is logged and its lines are lost.
  explicit LineFile(const std::filesystem::path& path);
  /// Writes what is left.
  ~LineFile();

  void Add(std::string_view line);

private:
  void Write(std::stop_token stop);

  std::unique_ptr<std::FILE, int (*)(std::FILE*)> _file;
  std::mutex _mutex;
  std::condition_variable_any _newLine;
  std::string _waiting;
  std::jthread _writer;  // last, so destroyed first
};

}  // namespace Engine
