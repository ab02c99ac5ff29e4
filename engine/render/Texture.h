#pragma once
#include "engine/assets/TextureData.h"
#include "engine/render/RenderTexture.h"

namespace Engine {

/// A reference to something that a shader can sample: a texture asset, a texture generated at run time, or a render
/// target. Copying it copies no pixels.
class Texture {
public:
  Texture() = default;
  /// Does not take ownership: for assets, which live until the content is unloaded.
  Texture(const TextureData* data) : _data(std::shared_ptr<void>(), data) {}
  Texture(std::shared_ptr<const TextureData> data) : _data(std::move(data)) {}
  Texture(std::shared_ptr<const RenderTexture> target) : _target(std::move(target)) {}

  explicit operator bool() const { return _data || _target; }
  int Width() const { return _target ? _target->Width() : _data ? _data->Width() : 0; }
  int Height() const { return _target ? _target->Height() : _data ? _data->Height() : 0; }

  const TextureData* Data() const { return _data.get(); }
  const RenderTexture* Target() const { return _target.get(); }
  bool operator==(const Texture&) const = default;

private:
  std::shared_ptr<const TextureData> _data;
  std::shared_ptr<const RenderTexture> _target;
};

}  // namespace Engine
