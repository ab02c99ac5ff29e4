#pragma once
#include "engine/assets/TextureData.h"
#include "engine/render/RenderTexture.h"

namespace Engine {

/// What a shader can read: a picture of the content, one that the program writes, or what a camera drew. It is a
/// reference: copying it copies no picture.
class Texture {
public:
  Texture() = default;
  /// A loaded picture, which stays as long as the content.
  Texture(const TextureData* picture) : _picture(std::shared_ptr<void>(), picture) {}
  Texture(std::shared_ptr<const TextureData> picture) : _picture(std::move(picture)) {}
  Texture(std::shared_ptr<const RenderTexture> target) : _target(std::move(target)) {}

  explicit operator bool() const { return _picture || _target; }
  int Width() const { return _target ? _target->Width() : _picture ? _picture->Width() : 0; }
  int Height() const { return _target ? _target->Height() : _picture ? _picture->Height() : 0; }

  const TextureData* Picture() const { return _picture.get(); }
  const RenderTexture* Target() const { return _target.get(); }
  bool operator==(const Texture&) const = default;

private:
  std::shared_ptr<const TextureData> _picture;
  std::shared_ptr<const RenderTexture> _target;
};

}  // namespace Engine
