#pragma once
#include "engine/render/device/DeviceObject.h"
#include "engine/render/frame/DrawList.h"

namespace Engine {

/// The per-object data of one camera, as Include/Mesh.glsl reads it: lighting and matrices in a uniform buffer, and
/// bone matrices in a texture.
class ObjectTable {
public:
  /// A range of the uniform buffer: the objects of one draw call.
  struct Block {
    int First = 0;  // in vectors
    int Count = 0;
    int FirstBone = 0;  // in texels
    int Repeats = 1;    // mesh repetitions drawn per GL instance
  };

  /// The blocks of one batch.
  struct Run {
    int First = 0;
    int Count = 0;
    int BoneCount = 0;  // stride between objects, in texels
    int Repeats = 1;    // how often the mesh must be repeated in its vertex buffer
  };

  explicit ObjectTable(DeviceLifetime lifetime);

  void Begin();
  Run Add(const DrawList& list, std::span<const uint32_t> objects);
  /// Uploads everything added since `Begin`.
  void Upload();

  std::span<const Block> BlocksOf(const Run& run) const {
    return {_blocks.data() + run.First, static_cast<size_t>(run.Count)};
  }
  /// Binds a block as the shaders' "Objects" uniform block.
  void Bind(const Block& block) const;

private:
  void BeginBlock();
  void AddInstances(const ObjectLight& light, std::span<const MeshInstance> instances);
  void UploadBones();

  // Sizes in vectors. A block fits the smallest uniform block size that a GPU may have.
  static constexpr int BlockSize = 880;
  static constexpr int ObjectSize = 11;
  static constexpr int LightSize = 8;
  static constexpr int InstanceSize = 2;
  static constexpr int MaxRepeats = 8;  // mesh repetitions per GL instance

  DeviceLifetime _lifetime;
  DeviceObject _buffer;
  DeviceObject _boneTexture;
  int _boneRows = 0;
  std::vector<Block> _blocks;
  std::vector<Vector4> _objects;
  std::vector<Vector4> _bones;
};

}  // namespace Engine
