#pragma once
#include "engine/render/device/DeviceObject.h"
#include "engine/render/device/ShaderSource.h"

namespace Engine {

/// A shader compiled with one choice of its switches.
class ShaderProgram {
public:
  /// The texture units that pictures with a fixed meaning have in every shader.
  enum Unit { Objects = 13, ShadowMap = 14, SceneDepth = 15 };

  /// Fails with the compiler's words.
  ShaderProgram(const DeviceLife& life, const ShaderSource& source, const std::string& prologue);

  void Use() const;

  struct Slot {
    const ShaderValue* Value;
    int Location;
    int Unit;  // of a picture
  };
  /// The values that the compiled shader really reads.
  std::span<const Slot> Slots() const { return _slots; }

  /// Where the objects of the next draw stand in their table.
  void SetObjects(int first, int size) const;

private:
  DeviceObject _program;
  std::vector<Slot> _slots;
  int _firstObject = -1;
  int _objectSize = -1;
};

}  // namespace Engine
