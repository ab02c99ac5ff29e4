#pragma once
#include "engine/render/device/DeviceObject.h"
#include "engine/render/device/ShaderSource.h"

namespace Engine {

/// A shader compiled with one choice of its switches.
class ShaderProgram {
public:
  /// The texture units that pictures with a fixed meaning have in every shader.
  enum Unit { Bones = 13, ShadowMap = 14, SceneDepth = 15 };

  /// Fails with the compiler's words.
  ShaderProgram(const DeviceLifetime& lifetime, const ShaderSource& source, const std::string& prologue);

  void Use() const;

  struct Slot {
    const ShaderValue* Value;
    int Location;
    int Unit;  // of a picture
  };
  /// The values that the compiled shader really reads.
  std::span<const Slot> Slots() const { return _slots; }

  /// Where the bones of the next draw's objects stand in their texture.
  void SetBones(int first, int count) const;

private:
  DeviceObject _program;
  std::vector<Slot> _slots;
  int _firstBone = -1;
  int _boneCount = -1;
};

}  // namespace Engine
