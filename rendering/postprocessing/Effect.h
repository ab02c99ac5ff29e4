#pragma once
#include "engine/render/Graphics.h"

namespace Rendering {

/// The render targets that passes hand to each other.
using RenderTexturePtr = std::shared_ptr<RenderTexture>;

/// The material of one post-processing effect. If its shader is missing, a warning is logged once and the effect is
/// skipped.
class Effect {
public:
  /// Takes the shader's name below "Hidden/Postprocessing".
  explicit Effect(const std::string& shader);

  bool IsAvailable() const { return _isAvailable; }
  MaterialValues& Values() { return _material; }

  /// Renders the source into a temporary render target and returns that.
  RenderTexturePtr Draw(const RenderTexturePtr& source, Vector2Int size, RenderTexture::Format format,
                        int pass = 0) const;
  void DrawInto(const RenderTexturePtr& target, const RenderTexturePtr& source, int pass = 0) const;

private:
  Material _material;
  bool _isAvailable;
};

inline Vector2Int SizeOf(const RenderTexturePtr& image) { return {image->Width(), image->Height()}; }
/// A scaled size, rounded and at least 1 x 1.
Vector2Int Scaled(Vector2Int size, double scale);

}  // namespace Rendering
