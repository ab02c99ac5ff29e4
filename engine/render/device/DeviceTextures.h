#pragma once
#include "engine/base/Math.h"
#include "engine/render/device/DeviceObject.h"
#include "engine/render/device/ShaderSource.h"
#include "engine/render/Quality.h"
#include "engine/render/Texture.h"

namespace Engine {

/// The framebuffer and attachments of a RenderTexture.
class DeviceTarget {
public:
  /// The window's default framebuffer, which the system owns.
  DeviceTarget() = default;
  DeviceTarget(const DeviceLifetime& lifetime, const RenderTexture& texture);

  uint32_t Framebuffer(bool withDepth) const { return withDepth || !_colorOnly ? _framebuffer.Id() : _colorOnly.Id(); }
  uint32_t ColorTexture() const { return _color.Id(); }
  uint32_t DepthTexture() const { return _depth.Id(); }

private:
  DeviceObject _color;
  DeviceObject _depth;
  DeviceObject _framebuffer;
  DeviceObject _colorOnly;  // without the depth attachment; exists if depth is readable
};

/// Caches textures on the GPU, owns the samplers, and binds textures and render targets.
class DeviceTextures {
public:
  explicit DeviceTextures(DeviceLifetime lifetime);

  /// Applies the anisotropic filtering setting and evicts textures that have not been used for a while.
  void BeginFrame(AnisotropicFiltering anisotropy);

  /// Binds a texture to a texture unit, uploading it first if it is new or has changed.
  void Bind(int unit, const Texture& texture, ShaderState::Sampling sampling);
  /// Binds the 1 x 1 default for an unset texture: white, black or transparent.
  void BindDefault(int unit, Vector4 color);

  /// Binds a render target, creating its framebuffer on first use. Without the depth attachment, shaders may sample its
  /// depth meanwhile.
  void DrawInto(RenderTexture& target, bool withDepth = true);
  void BindDepth(int unit, const RenderTexture& target);
  /// Whether a `Format::Linear` target can be sampled as sRGB values, which saves a conversion pass.
  bool CanSkipSrgbDecode() const { return _canSkipSrgbDecode; }

  /// Makes a render texture refer to the window's default framebuffer.
  void UseDefaultFramebuffer(RenderTexture& screen) { screen._device = std::make_unique<DeviceTarget>(); }

private:
  struct CacheEntry {
    uint64_t Revision = 0;
    uint64_t LastUse = 0;
    bool HasMipmaps = false;
    Vector2Int Size{0};
    DeviceObject Texture;
  };
  /// Returns the up-to-date cache entry and leaves its texture bound to the active unit.
  CacheEntry& FindOrUpload(const TextureData& data);
  void Upload(CacheEntry& entry, const TextureData& data);

  DeviceLifetime _lifetime;
  std::array<DeviceObject, 5> _samplers;  // indexed by ShaderState::Sampling
  std::array<DeviceObject, 3> _defaults;
  std::unordered_map<const TextureData*, CacheEntry> _cache;
  uint64_t _frame = 0;
  float _maxAnisotropy = 1;
  bool _canSkipSrgbDecode = false;
  Vector2Int _viewportSize{0};
};

}  // namespace Engine
