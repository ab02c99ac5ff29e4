/*
 * Reads a file in one go into a string sized beforehand; a missing file already throws in
 * file_size.
 */
#include "engine/base/ReadFile.h"

#include <fstream>

namespace Engine {

std::string ReadFile(const std::filesystem::path& path) {
  std::string bytes(std::filesystem::file_size(path), '\0');
  std::ifstream in(path, std::ios::binary);
  if (!in.read(bytes.data(), static_cast<std::streamsize>(bytes.size())))
    throw std::runtime_error("cannot read " + path.string());
  return bytes;
}

}  // namespace Engine
