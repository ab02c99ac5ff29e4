#pragma once
#include "engine/render/Graphics.h"

namespace Rendering {

/// The picture that the passes hand on to each other.
using Picture = std::shared_ptr<RenderTexture>;

/// The material of one step of the picture. A step whose shader the content lacks is left out, and the log says so
/// once.
class Effect {
public:
  /// By the shader's name below "Hidden/Postprocessing".
  explicit Effect(const std::string& shader);

  bool IsThere() const { return _isThere; }
  MaterialValues& Values() { return _look; }

  /// Draws a picture into one from the pool.
  Picture Draw(const Picture& source, Vector2Int size, RenderTexture::Format format, int pass = 0) const;
  void DrawInto(const Picture& target, const Picture& source, int pass = 0) const;

private:
  Material _look;
  bool _isThere;
};

inline Vector2Int SizeOf(const Picture& picture) { return {picture->Width(), picture->Height()}; }
/// A share of a size, each side rounded.
Vector2Int Scaled(Vector2Int size, double share);

}  // namespace Rendering
