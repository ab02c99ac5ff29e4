#pragma once
#include "engine/base/Math.h"

namespace Core {

/// A picture as the command line asks for it.
struct PictureOrder {
  std::string Name;  // of a prepared view, a scene or an object template
  std::filesystem::path File;
  float At = 0;  // seconds for which it runs before
  Vector2Int Size{1280, 720};
  uint64_t Seed = 1;  // by which chance repeats itself
  struct Pose {
    Vector3 Position;
    float Pitch;
    float Yaw;
  };
  std::optional<Pose> Camera;  // none: the scene's own, or one that suits the template
};

/// Draws the game into files, also on machines without a screen, so that everybody can look at what he has made. The
/// same order gives the same file.
class Pictures {
public:
  /// Prepares a view: a function that builds something worth looking at, such as a window with sample data.
  static void Add(std::string name, std::function<void()> build);
  static std::vector<std::string> Names();
  /// Puts up what has this name, without drawing it. Fails when nothing has it.
  static void Show(const std::string& name);

  /// The seed of the picture that is being drawn.
  static uint64_t Seed();

  /// The graphics have to be started, at the quality in which it shall be drawn.
  static void Draw(const PictureOrder& order);
};

}  // namespace Core
