/*
 * Makes a new folder on construction and reads and writes files in it by relative name.
 */
#pragma once
#include <stdlib.h>

#include <fstream>

#include "engine/base/ReadFile.h"

/// A temporary folder for one test, deleted by the destructor.
class TemporaryFolder {
public:
  TemporaryFolder() = default;
  ~TemporaryFolder() { std::filesystem::remove_all(Path); }
  // A copy would delete the same folder a second time, and too early for the other owner.
  TemporaryFolder(const TemporaryFolder&) = delete;
  TemporaryFolder& operator=(const TemporaryFolder&) = delete;

  std::string Read(const std::string& name) const { return Engine::ReadFile(Path / name); }
  void Write(const std::string& name, std::string_view bytes) const {
    // Lets a name contain folders that don't exist yet, such as "Prefabs/Effects/X.json".
    std::filesystem::create_directories((Path / name).parent_path());
    std::ofstream(Path / name, std::ios::binary) << bytes;
  }

  const std::filesystem::path Path = Make();

private:
  static std::filesystem::path Make() {
    // mkdtemp replaces the six X in place with a unique ending, so it needs a writable string.
    std::string path = std::filesystem::temp_directory_path() / "test-XXXXXX";
    if (!mkdtemp(path.data())) throw std::runtime_error("cannot make " + path);
    return path;
  }
};
