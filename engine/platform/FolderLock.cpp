#include "engine/platform/FolderLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

namespace Engine {

FolderLock::FolderLock(const std::filesystem::path& folder)
    : _folder(open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)) {
  // A file system without locks must not prevent playing.
  if (flock(_folder, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) return;
  close(_folder);
  throw std::runtime_error("The game is already open.");
}

FolderLock::~FolderLock() {
  if (_folder >= 0) close(_folder);
}

}  // namespace Engine
