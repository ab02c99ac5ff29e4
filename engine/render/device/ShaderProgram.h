#pragma once
#include "engine/render/device/DeviceObject.h"
#include "engine/render/device/ShaderSource.h"

namespace Engine {

/// One compiled and linked variant of a shader.
class ShaderProgram {
public:
  /// Texture units that are reserved in every shader.
  enum Unit { Bones = 13, ShadowMap = 14, SceneDepth = 15 };

  /// Throws with the info log if compiling or linking fails.
  ShaderProgram(const DeviceLifetime& lifetime, const ShaderSource& source, const std::string& prologue);

  void Use() const;

  struct Slot {
    const ShaderValue* Value;
    int Location;
    int Unit;  // texture unit of a sampler, otherwise -1
  };
  /// The active uniforms: the values that the compiler has not optimized away.
  std::span<const Slot> Slots() const { return _slots; }

  /// Sets the offset and per-object stride in the bone texture for the next draw call.
  void SetBones(int first, int count) const;

private:
  DeviceObject _program;
  std::vector<Slot> _slots;
  int _firstBone = -1;
  int _boneCount = -1;
};

}  // namespace Engine
