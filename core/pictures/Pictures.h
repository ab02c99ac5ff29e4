#pragma once
#include "engine/base/Math.h"

namespace Core {

/// A screenshot request from the command line.
struct PictureOrder {
  std::string Name;  // of a prepared view, a scene or an object template
  std::filesystem::path File;
  float At = 0;  // seconds to simulate before drawing
  Vector2Int Size{1280, 720};
  uint64_t Seed = 1;  // of the random number generator
  struct Pose {
    Vector3 Position;
    float Pitch;
    float Yaw;
  };
  std::optional<Pose> Camera;  // none: the scene's own, or one that suits the template
};

/// Renders the game into image files, also on headless machines, so that developers can check what they have made. The
/// same order gives the same file.
class Pictures {
public:
  /// Registers a view: a function that builds something worth looking at, such as a window with sample data.
  static void Add(std::string name, std::function<void()> build);
  static std::vector<std::string> Names();
  /// Builds the view, scene or template of this name without drawing it. Throws when there is none.
  static void Show(const std::string& name);

  /// The seed of the picture that is being drawn.
  static uint64_t Seed();

  /// Graphics must already be started, at the desired quality.
  static void Draw(const PictureOrder& order);
};

}  // namespace Core
