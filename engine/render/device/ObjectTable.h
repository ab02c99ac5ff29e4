#pragma once
#include "engine/render/device/DeviceObject.h"
#include "engine/render/frame/DrawList.h"

namespace Engine {

/// What differs between the objects of a picture, as the shaders read it (see Include/Mesh.glsl): for each one its
/// light and its matrix in a uniform block, and the bones of figures in a texture.
class ObjectTable {
public:
  /// As many objects fit into the smallest block that a device may have, and the next may begin right behind them.
  static constexpr int MostPerDraw = 80;

  /// The place of like objects. More than fit into a block take several draws.
  struct Run {
    int First = 0;  // in vectors
    int Count = 0;
    int FirstBone = 0;  // in texels
    int BoneCount = 0;  // texels from one object to the next
  };

  explicit ObjectTable(DeviceLife life);

  void Begin();
  Run Add(const DrawList& list, std::span<const uint32_t> objects);
  /// Sends everything that was added to the device.
  void Send();

  /// Gives the objects of a run to the shaders, from this one on as many as fit into a block.
  void Bind(const Run& run, int object) const;

private:
  void SendBones();

  static constexpr int ObjectSize = 11;  // vectors
  static constexpr int BlockSize = MostPerDraw * ObjectSize;

  DeviceLife _life;
  DeviceObject _blocks;
  DeviceObject _boneTexture;
  int _boneRows = 0;
  std::vector<Vector4> _objects;
  std::vector<Vector4> _bones;
};

}  // namespace Engine
