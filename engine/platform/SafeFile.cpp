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

std::filesystem::path WithEnding(std::filesystem::path path, const std::string& ending) { return path += ending; }

/// The first line: two contents that differ in one byte never have the same.
std::string ChecksumOf(std::string_view bytes) {
  uint64_t sum = 14695981039346656037u;
  for (char byte : bytes) sum = (sum ^ static_cast<uint8_t>(byte)) * 1099511628211u;
  return fmt::format("#{:016x}\n", sum);
}

/// Puts a new file in the place of the old one, which is whole until then.
void Replace(const std::filesystem::path& path, std::string_view bytes, bool waitsForDisk) {
  std::filesystem::path fresh = WithEnding(path, ".new");
  {
    Descriptor file(fresh, O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC);
    file.Write(ChecksumOf(bytes));
    file.Write(bytes);
    if (waitsForDisk) file.Sync();
  }
  std::filesystem::rename(fresh, path);
}

std::string ReadAll(const std::filesystem::path& path) {
  std::ifstream in(path, std::ios::binary);
  if (!in) throw std::system_error(errno, std::generic_category(), "cannot read " + path.string());
  return {std::istreambuf_iterator<char>(in), {}};
}

/// Takes the checksum off again.
std::string Checked(std::string bytes) {
  if (!bytes.starts_with('#')) return bytes;
  size_t size = std::min(bytes.find('\n'), bytes.size() - 1) + 1;
  std::string checksum = bytes.substr(0, size);
  bytes.erase(0, size);
  if (checksum != ChecksumOf(bytes)) throw std::runtime_error("it is damaged");
  return bytes;
}

void SetAside(const std::filesystem::path& file, const char* reason) {
  std::filesystem::path aside;
  for (int i = 1; aside.empty() || std::filesystem::exists(aside); i++)
    aside = WithEnding(file, ".broken" + std::to_string(i));
  std::filesystem::rename(file, aside);
  Log::Error("{} cannot be read and is set aside as {}: {}", file.string(), aside.filename().string(), reason);
}

}  // namespace

std::filesystem::path SafeFile::Spare() const { return WithEnding(_path, ".spare"); }

void SafeFile::Write(std::string_view bytes) const { Replace(_path, bytes, false); }

void SafeFile::Secure(std::string_view bytes) const {
  Replace(Spare(), bytes, true);
  Descriptor(_path, O_RDONLY | O_CLOEXEC).Sync();
  Descriptor(_path.parent_path(), O_RDONLY | O_DIRECTORY | O_CLOEXEC).Sync();
}

bool SafeFile::Read(const std::function<void(const std::string& bytes)>& accept) const {
  for (const auto& file : {_path, Spare()}) {
    if (!std::filesystem::exists(file)) continue;
    std::string bytes = ReadAll(file);
    try {
      accept(Checked(std::move(bytes)));
      return true;
    } catch (const std::exception& failure) {
      SetAside(file, failure.what());
    }
  }
  return false;
}

}  // namespace Engine
