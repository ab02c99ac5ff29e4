#include "engine/platform/SafeFile.h"

#include <fcntl.h>
#include <unistd.h>

#include <sstream>
#include <system_error>

#include "engine/base/Log.h"
#include "engine/base/ReadFile.h"

namespace Engine {

namespace {

/// An open file or folder, closed with this object.
class Descriptor {
public:
  Descriptor(const std::filesystem::path& path, int flags) : _path(path), _number(open(path.c_str(), flags, 0600)) {
    Expect(_number >= 0);
  }
  ~Descriptor() { close(_number); }
  Descriptor(const Descriptor&) = delete;
  Descriptor& operator=(const Descriptor&) = delete;

  void Write(std::string_view bytes) {
    while (!bytes.empty()) {
      ssize_t written = write(_number, bytes.data(), bytes.size());
      if (written < 0 && errno == EINTR) continue;
      Expect(written > 0);
      bytes.remove_prefix(static_cast<size_t>(written));
    }
  }
  /// Waits until the disk has everything.
  void Sync() { Expect(fsync(_number) == 0); }

private:
  void Expect(bool success) const {
    if (!success) throw std::system_error(errno, std::generic_category(), "cannot write " + _path.string());
  }

  std::filesystem::path _path;
  int _number;
};

std::filesystem::path WithEnding(std::filesystem::path path, const std::string& ending) { return path += ending; }

/// One stored copy. Its header line holds a checksum, the sequence number and the length.
struct Copy {
  std::filesystem::path File;
  int64_t Number = std::numeric_limits<int64_t>::max();
  std::string Bytes = {};
};

/// FNV-1a: two texts that differ in one byte never have the same checksum.
uint64_t ChecksumOf(std::string_view bytes) {
  uint64_t sum = 14695981039346656037u;
  for (char byte : bytes) sum = (sum ^ static_cast<uint8_t>(byte)) * 1099511628211u;
  return sum;
}

std::string Seal(int64_t number, std::string_view bytes) {
  std::string text = fmt::format("{} {}\n{}", number, bytes.size(), bytes);
  return fmt::format("#{:016x} {}", ChecksumOf(text), text);
}

/// Throws when the text is damaged. Bytes beyond its length are left over from a longer, older copy.
Copy Unseal(std::filesystem::path file, std::string text) {
  Copy copy{std::move(file)};
  if (!text.starts_with('#')) {
    copy.Bytes = std::move(text);
    return copy;
  }
  size_t length = 0, start = text.find('\n') + 1;
  std::istringstream head(text.substr(0, start));
  std::string checksum;
  if (!(head >> checksum >> copy.Number >> length) || start == 0 || length > text.size() - start)
    throw std::runtime_error("it is damaged");
  copy.Bytes = text.substr(start, length);
  if (text.substr(0, start + length) != Seal(copy.Number, copy.Bytes)) throw std::runtime_error("it is damaged");
  return copy;
}

/// Removes the new file if `work` throws, so that it takes no space from the others on a full disk.
template <class F>
void RemoveUnlessDone(const std::filesystem::path& file, F work) {
  try {
    work();
  } catch (...) {
    std::error_code ignored;
    if (!file.empty()) std::filesystem::remove(file, ignored);
    throw;
  }
}

}  // namespace

std::filesystem::path SafeFile::Spare(int64_t number) const {
  return WithEnding(_path, number % 2 ? ".spare1" : ".spare2");
}

std::string SafeFile::Write(std::string_view bytes) {
  std::string sealed = Seal(_number + 1, bytes);
  std::filesystem::path spare = Spare(_number + 1);
  bool isFirst = !std::filesystem::exists(spare);
  Descriptor file(spare, O_WRONLY | O_CREAT | O_CLOEXEC);
  RemoveUnlessDone(isFirst ? spare : "", [&] { file.Write(sealed); });
  _number++;
  return sealed;
}

void SafeFile::Secure(std::string_view written) const {
  std::filesystem::path fresh = WithEnding(_path, ".new");
  {
    Descriptor file(fresh, O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC);
    RemoveUnlessDone(fresh, [&] {
      file.Write(written);
      file.Sync();
    });
  }
  std::filesystem::rename(fresh, _path);
  Descriptor(_path.parent_path(), O_RDONLY | O_DIRECTORY | O_CLOEXEC).Sync();
}

bool SafeFile::Try(const std::filesystem::path& file, const std::function<void()>& step) {
  try {
    step();
    return true;
  } catch (const std::exception& failure) {
    std::filesystem::path aside;
    for (int i = 1; aside.empty() || std::filesystem::exists(aside); i++)
      aside = WithEnding(file, ".broken" + std::to_string(i));
    std::error_code problem;  // ignored: the folder may be read-only, and the next copy intact
    std::filesystem::rename(file, aside, problem);
    _isDamaged = true;
    Log::Error("{} cannot be read{}: {}", file.string(),
               problem ? "" : " and is set aside as " + aside.filename().string(), failure.what());
    return false;
  }
}

bool SafeFile::Read(const std::function<void(const std::string& bytes)>& accept) {
  std::vector<Copy> copies;
  for (const auto& file : {_path, Spare(1), Spare(2)}) {
    if (!std::filesystem::exists(file)) continue;
    if (std::filesystem::is_directory(file)) {
      Try(file, [] { throw std::runtime_error("it is a folder"); });
      continue;
    }
    std::string text = ReadFile(file);
    if (text.empty() && file != _path) continue;  // created but never written
    Try(file, [&] { copies.push_back(Unseal(file, std::move(text))); });
  }
  for (const Copy& copy : copies)
    if (copy.Number != Copy().Number) _number = std::max(_number, copy.Number);
  std::ranges::stable_sort(copies, std::greater(), &Copy::Number);
  return std::ranges::any_of(copies, [&](const Copy& copy) { return Try(copy.File, [&] { accept(copy.Bytes); }); });
}

}  // namespace Engine
