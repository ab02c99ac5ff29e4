#pragma once
#include "engine/render/Graphics.h"

namespace Rendering {

/// The picture that the passes hand on to each other.
using RenderTexturePtr = std::shared_ptr<RenderTexture>;

/// The material of one step of the picture. A step whose shader the content lacks is left out, and the log says so
/// once.
class Effect {
public:
  /// By the shader's name below "Hidden/Postprocessing".
  explicit Effect(const std::string& shader);

  bool IsAvailable() const { return _isAvailable; }
  MaterialValues& Values() { return _material; }

  /// Draws a picture into one from the pool.
  RenderTexturePtr Draw(const RenderTexturePtr& source, Vector2Int size, RenderTexture::Format format,
                        int pass = 0) const;
  void DrawInto(const RenderTexturePtr& target, const RenderTexturePtr& source, int pass = 0) const;

private:
  Material _material;
  bool _isAvailable;
};

inline Vector2Int SizeOf(const RenderTexturePtr& image) { return {image->Width(), image->Height()}; }
/// A share of a size, each side rounded.
Vector2Int Scaled(Vector2Int size, double scale);

}  // namespace Rendering
