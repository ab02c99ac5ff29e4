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
  DeviceTarget(const DeviceLife& life, const RenderTexture& texture);

  uint32_t Framebuffer(bool withDepth) const { return withDepth || !_flat ? _framebuffer.Id() : _flat.Id(); }
  uint32_t Colors() const { return _colors.Id(); }
  uint32_t Depth() const { return _depth.Id(); }

private:
  DeviceObject _colors;
  DeviceObject _depth;
  DeviceObject _framebuffer;
  DeviceObject _flat;  // the same without depth, when that can be read
};

/// The device's copies of pictures, and how shaders sample them.
class DeviceTextures {
public:
  explicit DeviceTextures(DeviceLife life);

  /// Lets stretched pictures stay so sharp from now on, and gives back pictures that nobody has drawn for a while.
  void BeginFrame(AnisotropicFiltering anisotropy);

  /// Gives a picture to a texture unit and first sends it when it is new or has changed.
  void Bind(int unit, const Texture& texture, ShaderState::Pictures reading);
  /// The same for one of the plain pictures that stand for none: white, black or clear.
  void BindPlain(int unit, Vector4 color);

  /// Draws into a texture from now on, and makes its half on the device when it has none yet. Without its depth,
  /// shaders may read that depth meanwhile.
  void DrawInto(RenderTexture& target, bool withDepth = true);
  void BindDepth(int unit, const RenderTexture& target);
  /// Whether the colours of light up to white can be read as they are written, without a pass that turns them back.
  bool CanReadWritten() const { return _canReadWritten; }

  /// Lets a texture stand for the window's own picture.
  void MakeWindow(RenderTexture& screen) { screen._device = std::make_unique<DeviceTarget>(); }

private:
  struct Copy {
    uint64_t Revision = 0;
    uint64_t LastUse = 0;
    bool HasSmallerCopies = false;
    Vector2Int Size{0};
    DeviceObject Texture;
  };
  /// The picture's copy as it is now, bound to the active unit.
  Copy& FindCopy(const TextureData& picture);
  void Send(Copy& copy, const TextureData& picture);

  DeviceLife _life;
  std::array<DeviceObject, 5> _samplers;  // by ShaderState::Pictures
  std::array<DeviceObject, 3> _plain;
  std::unordered_map<const TextureData*, Copy> _copies;
  uint64_t _frame = 0;
  float _mostAnisotropy = 1;
  bool _canReadWritten = false;
  Vector2Int _drawnSize{0};
};

}  // namespace Engine
