#pragma once

namespace Engine {

/// All bytes of a file. Throws when it cannot be read.
std::string ReadFile(const std::filesystem::path& path);

}  // namespace Engine
