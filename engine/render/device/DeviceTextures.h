#pragma once
#include "engine/base/Math.h"
#include "engine/render/device/DeviceObject.h"
#include "engine/render/device/ShaderSource.h"
#include "engine/render/Quality.h"
#include "engine/render/Texture.h"

namespace Engine {

/// What a texture to draw into has on the device.
class DeviceTarget {
public:
  /// The screen of a window, which belongs to the system.
  DeviceTarget() = default;
  DeviceTarget(const DeviceLifetime& lifetime, const RenderTexture& texture);

  uint32_t Framebuffer(bool withDepth) const { return withDepth || !_colorOnly ? _framebuffer.Id() : _colorOnly.Id(); }
  uint32_t ColorTexture() const { return _color.Id(); }
  uint32_t DepthTexture() const { return _depth.Id(); }

private:
  DeviceObject _color;
  DeviceObject _depth;
  DeviceObject _framebuffer;
  DeviceObject _colorOnly;  // the same without depth, when that can be read
};

/// The device's copies of pictures, and how shaders sample them.
class DeviceTextures {
public:
  explicit DeviceTextures(DeviceLifetime lifetime);

  /// Lets stretched pictures stay so sharp from now on, and gives back pictures that nobody has drawn for a while.
  void BeginFrame(AnisotropicFiltering anisotropy);

  /// Gives a picture to a texture unit and first sends it when it is new or has changed.
  void Bind(int unit, const Texture& texture, ShaderState::Sampling sampling);
  /// The same for one of the plain pictures that stand for none: white, black or clear.
  void BindDefault(int unit, Vector4 color);

  /// Draws into a texture from now on, and makes its half on the device when it has none yet. Without its depth,
  /// shaders may read that depth meanwhile.
  void DrawInto(RenderTexture& target, bool withDepth = true);
  void BindDepth(int unit, const RenderTexture& target);
  /// Whether the colours of light up to white can be read as they are written, without a pass that turns them back.
  bool CanSkipSrgbDecode() const { return _canSkipSrgbDecode; }

  /// Lets a texture stand for the window's own picture.
  void UseDefaultFramebuffer(RenderTexture& screen) { screen._device = std::make_unique<DeviceTarget>(); }

private:
  struct CacheEntry {
    uint64_t Revision = 0;
    uint64_t LastUse = 0;
    bool HasMipmaps = false;
    Vector2Int Size{0};
    DeviceObject Texture;
  };
  /// The picture's copy as it is now, bound to the active unit.
  CacheEntry& FindOrUpload(const TextureData& data);
  void Upload(CacheEntry& entry, const TextureData& data);

  DeviceLifetime _lifetime;
  std::array<DeviceObject, 5> _samplers;  // by ShaderState::Pictures
  std::array<DeviceObject, 3> _defaults;
  std::unordered_map<const TextureData*, CacheEntry> _cache;
  uint64_t _frame = 0;
  float _maxAnisotropy = 1;
  bool _canSkipSrgbDecode = false;
  Vector2Int _viewportSize{0};
};

}  // namespace Engine
