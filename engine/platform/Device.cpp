/*
 * Answers questions about the machine. The id and the system name are worked out at the first call
 * and then kept for the whole run, while the shader level stays 0 until SetShaderLevel stores one.
 * The id comes from a SafeFile in the user folder, so Application::Start must have set that folder
 * before Id is first called.
 */
#include "engine/platform/Device.h"

#include <SDL.h>
#include <sys/utsname.h>

#include <fstream>

#include "engine/base/Log.h"
#include "engine/base/SecretId.h"
#include "engine/platform/Application.h"
#include "engine/platform/SafeFile.h"

namespace Engine {

namespace {

int shaderLevel = 0;

std::string ReadOrMakeId() {
  SafeFile file(Application::About().UserFolder / "device");
  std::string id;
  auto accept = [&id](const std::string& bytes) {
    // Throwing makes SafeFile set this copy aside and try the next. The length must match exactly:
    // an id saved with a trailing newline has 37 bytes and is rejected.
    if (bytes.size() != 36) throw std::runtime_error("not the name of a device");
    id = bytes;
  };
  if (file.Read(accept)) return id;
  id = MakeSecretId();
  try {
    // Write fills a spare file, and Secure then makes the main one. If either fails, the new id
    // still serves for this run.
    file.Secure(file.Write(id));
  } catch (const std::system_error& failure) {  // saving will fail too, and the player is told of that
    Log::Error("The name of this device is not stored: {}", failure.what());
  }
  return id;
}

/// What /etc/os-release gives the system as a name, such as "Debian GNU/Linux 12 (bookworm)".
std::string DistributionName() {
  std::ifstream file("/etc/os-release");
  std::string line;
  // Cuts off the 13 characters up to the opening quote and the closing quote: a line of 20
  // characters leaves a name of 6. If the file is missing, the loop ends at once.
  while (std::getline(file, line))
    if (constexpr std::string_view start = "PRETTY_NAME=\""; line.starts_with(start) && line.ends_with('"'))
      return line.substr(start.size(), line.size() - start.size() - 1);
  return "unknown system";
}

}  // namespace

const std::string& Device::Id() {
  static const std::string id = ReadOrMakeId();
  return id;
}

const std::string& Device::System() {
  static const std::string system = [] {
    utsname kernel{};
    uname(&kernel);
    return fmt::format("{}, {} {}", DistributionName(), kernel.sysname, kernel.release);
  }();
  return system;
}

SystemFamily Device::Family() {
  std::string_view name = SDL_GetPlatform();
  if (name == "Android") return SystemFamily::Android;
  if (name == "Linux") return SystemFamily::Linux;
  if (name == "Windows") return SystemFamily::Windows;
  return SystemFamily::Other;
}

int Device::MemoryMegabytes() { return SDL_GetSystemRAM(); }

int Device::ShaderLevel() { return shaderLevel; }

void Device::SetShaderLevel(int level) { shaderLevel = level; }

}  // namespace Engine
