#pragma once
#include "engine/render/device/DeviceObject.h"
#include "engine/render/frame/DrawList.h"

namespace Engine {

/// What differs between the objects of a picture, as the shaders read it (see Include/Mesh.glsl): for each one its
/// light and its matrix in a uniform block, and the bones of figures in a texture.
class ObjectTable {
public:
  /// Like objects in one block, which one draw can show.
  struct Block {
    int First = 0;  // in vectors
    int Count = 0;
    int FirstBone = 0;  // in texels
    int Repeats = 1;    // that make one object
  };

  /// The blocks of like objects.
  struct Run {
    int First = 0;
    int Count = 0;
    int BoneCount = 0;  // texels from one object to the next
    int Repeats = 1;    // that their mesh has to stand in its buffer
  };

  explicit ObjectTable(DeviceLifetime lifetime);

  void Begin();
  Run Add(const DrawList& list, std::span<const uint32_t> objects);
  /// Sends everything that was added to the device.
  void Upload();

  std::span<const Block> BlocksOf(const Run& run) const {
    return {_blocks.data() + run.First, static_cast<size_t>(run.Count)};
  }
  /// Gives the objects of a block to the shaders.
  void Bind(const Block& block) const;

private:
  void BeginBlock();
  void AddInstances(const ObjectLight& light, std::span<const MeshInstance> instances);
  void UploadBones();

  // In vectors. The smallest block that a device may have takes so many.
  static constexpr int BlockSize = 880;
  static constexpr int ObjectSize = 11;
  static constexpr int LightSize = 8;
  static constexpr int InstanceSize = 2;
  static constexpr int MaxRepeats = 8;  // copies that make one object, at most

  DeviceLifetime _lifetime;
  DeviceObject _buffer;
  DeviceObject _boneTexture;
  int _boneRows = 0;
  std::vector<Block> _blocks;
  std::vector<Vector4> _objects;
  std::vector<Vector4> _bones;
};

}  // namespace Engine
