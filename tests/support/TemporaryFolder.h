#pragma once
#include <fstream>

#include "engine/base/Random.h"

/// A folder of files for one test, gone with it.
class TemporaryFolder {
public:
  TemporaryFolder() { std::filesystem::create_directories(Path); }
  ~TemporaryFolder() { std::filesystem::remove_all(Path); }
  TemporaryFolder(const TemporaryFolder&) = delete;
  TemporaryFolder& operator=(const TemporaryFolder&) = delete;

  void Write(const std::string& name, std::string_view bytes) const {
    std::filesystem::create_directories((Path / name).parent_path());
    std::ofstream(Path / name, std::ios::binary) << bytes;
  }

  const std::filesystem::path Path = std::filesystem::temp_directory_path() / Engine::Random::Guid();
};
