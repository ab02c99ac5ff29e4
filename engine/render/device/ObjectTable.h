#pragma once
#include "engine/render/device/DeviceObject.h"
#include "engine/render/frame/DrawList.h"

namespace Engine {

/// What differs between the objects of a picture, in a texture that the shaders read (see Include/Mesh.glsl): each
/// one's light and the matrices of its bones.
class ObjectTable {
public:
  explicit ObjectTable(DeviceLife life) : _life(std::move(life)) {}

  /// The place of the objects of one draw.
  struct Run {
    int First = 0;
    int Size = 0;  // texels from one object to the next
  };

  void Begin() { _texels.clear(); }
  Run Add(const DrawList& list, std::span<const uint32_t> objects);
  /// Sends everything that was added to the device.
  void Send();

private:
  DeviceLife _life;
  DeviceObject _texture;
  int _rows = 0;
  std::vector<Vector4> _texels;
};

}  // namespace Engine
