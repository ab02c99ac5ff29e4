/*
 * Passes lines from any thread to one writer thread through a shared string. Add appends under the
 * mutex, and Write takes the whole string at once and flushes it to the file.
 */
#include "engine/platform/LineFile.h"

#include "engine/base/Log.h"

namespace Engine {

using namespace std::chrono_literals;

LineFile::LineFile(const std::filesystem::path& path) : _file(std::fopen(path.c_str(), "w"), &std::fclose) {
  if (_file)
    _writer = std::jthread([this](std::stop_token stop) { Write(stop); });
  else
    Log::Warn("{} can't be written", path.string());
}

// Destroying the thread requests a stop and joins it, which lets Write empty the string before the
// file closes.
LineFile::~LineFile() = default;

void LineFile::Add(std::string_view line) {
  if (!_file) return;
  std::lock_guard lock(_mutex);
  // The writer sleeps without a time limit only while the string is empty, so only the first line
  // has to wake it.
  if (_waiting.empty()) _newLine.notify_one();
  _waiting += line;
  _waiting += '\n';
}

void LineFile::Write(std::stop_token stop) {
  for (std::string lines;; lines.clear()) {
    {
      std::unique_lock lock(_mutex);
      _newLine.wait(lock, stop, [this] { return !_waiting.empty(); });
      // Only a stop request ends the wait with nothing left to write.
      if (_waiting.empty()) return;
      _newLine.wait_for(lock, stop, 100ms, [] { return false; });  // batches lines that come close together
      std::swap(lines, _waiting);                                  // both keep their capacity
    }
    // The lock is released by now, so Add can go on during a slow write.
    std::fwrite(lines.data(), 1, lines.size(), _file.get());
    std::fflush(_file.get());
  }
}

}  // namespace Engine
