#pragma once

namespace Engine {

enum class SystemFamily { Other, Android, Linux, Windows };

/// The machine that the game runs on.
class Device {
public:
  /// A unique id of this device. On a PC it is made at the first start and kept in the user folder.
  static const std::string& Id();

  /// The system's name and version as it gives them.
  static const std::string& System();
  static SystemFamily Family();
  static int MemoryMegabytes();

  /// The GPU's shader level: 35 for OpenGL ES 3.0, 45 for 3.1, 50 for 3.2; 0 while nothing is drawn.
  static int ShaderLevel();
  /// Called by the code that starts the graphics.
  static void SetShaderLevel(int level);
};

}  // namespace Engine
