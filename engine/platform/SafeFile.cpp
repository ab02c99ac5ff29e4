#include "engine/platform/SafeFile.h"

#include <fcntl.h>
#include <unistd.h>

#include <fstream>
#include <system_error>

#include "engine/base/Log.h"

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

std::string ReadAll(const std::filesystem::path& path) {
  std::ifstream in(path, std::ios::binary);
  if (!in) throw std::system_error(errno, std::generic_category(), "cannot read " + path.string());
  return {std::istreambuf_iterator<char>(in), {}};
}

std::filesystem::path WithEnding(std::filesystem::path path, const std::string& ending) { return path += ending; }

}  // namespace

std::filesystem::path SafeFile::Spare() const { return WithEnding(_path, ".spare"); }

void SafeFile::Write(std::string_view bytes) {
  std::filesystem::path fresh = WithEnding(_path, ".new");
  {
    Descriptor file(fresh, O_WRONLY | O_CREAT | O_TRUNC);
    file.Write(bytes);
    file.Sync();
  }
  // Between these two steps there is only the spare, and Read takes it.
  if (std::filesystem::exists(_path)) std::filesystem::rename(_path, Spare());
  std::filesystem::rename(fresh, _path);
  Descriptor(_path.parent_path(), O_RDONLY | O_DIRECTORY).Sync();
}

bool SafeFile::Read(const std::function<void(const std::string& bytes)>& accept) {
  for (const auto& file : {_path, Spare()}) {
    if (!std::filesystem::exists(file)) continue;
    std::string bytes = ReadAll(file);
    try {
      accept(bytes);
      return true;
    } catch (const std::exception& failure) {
      SetAside(file, failure.what());
    }
  }
  return false;
}

void SafeFile::SetAside(const std::filesystem::path& file, const char* reason) {
  std::filesystem::path aside;
  for (int i = 1; aside.empty() || std::filesystem::exists(aside); i++)
    aside = WithEnding(file, ".broken" + std::to_string(i));
  std::filesystem::rename(file, aside);
  Log::Error("{} cannot be read and is set aside as {}: {}", file.string(), aside.filename().string(), reason);
}

}  // namespace Engine
