#pragma once
#include "engine/base/Color.h"
#include "engine/render/PropertyId.h"
#include "engine/render/Texture.h"

namespace Engine {

/// Values for shaders by name: numbers, vectors, colours, textures and switches.
///
/// A shader looks for a value first with the renderer that draws, then in its material, then among the global values
/// of `Graphics`. When none has it, the default in the shader's text holds.
class MaterialValues {
public:
  using Value = std::variant<float, Vector4, Texture, bool>;

  void SetFloat(PropertyId id, float value) { Set(id, value); }
  void SetVector(PropertyId id, Vector4 value) { Set(id, value); }
  void SetColor(PropertyId id, const Color& value) { Set(id, value.ToVector()); }
  void SetTexture(PropertyId id, Texture value) { Set(id, std::move(value)); }
  /// Turns one of the shader's switches on or off.
  void SetSwitch(PropertyId id, bool value) { Set(id, value); }

  /// For values whose kind is known only when the program runs.
  void Set(PropertyId id, Value value);

  /// What was set under this name, or nothing of its kind: zeros, transparent black, off.
  Vector4 GetVector(PropertyId id) const { return Get<Vector4>(id); }
  Color GetColor(PropertyId id) const { return Color::FromVector(Get<Vector4>(id)); }
  bool GetSwitch(PropertyId id) const { return Get<bool>(id); }

  const Value* Find(PropertyId id) const;
  void Remove(PropertyId id);
  void Clear() { _values.clear(); }
  bool IsEmpty() const { return _values.empty(); }
  bool operator==(const MaterialValues&) const = default;

private:
  template <class T>
  T Get(PropertyId id) const {
    const Value* value = Find(id);
    const T* found = value ? std::get_if<T>(value) : nullptr;
    return found ? *found : T{};
  }

  std::vector<std::pair<PropertyId, Value>> _values;  // by id
};

}  // namespace Engine
