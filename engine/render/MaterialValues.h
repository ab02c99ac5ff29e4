#pragma once
#include "engine/base/Color.h"
#include "engine/render/PropertyId.h"
#include "engine/render/Texture.h"

namespace Engine {

/// Named shader values: floats, vectors, colours, textures and switches (shader keywords).
///
/// A value is looked up in the renderer, then in its material, then in `Graphics::Globals`. If none has it, the default
/// in the shader source applies.
class MaterialValues {
public:
  using Value = std::variant<float, Vector4, Texture, bool>;

  void SetFloat(PropertyId id, float value) { Set(id, value); }
  void SetVector(PropertyId id, Vector4 value) { Set(id, value); }
  void SetColor(PropertyId id, const Color& value) { Set(id, value.ToVector()); }
  void SetTexture(PropertyId id, Texture value) { Set(id, std::move(value)); }
  /// Enables or disables a `#switch` of the shader.
  void SetSwitch(PropertyId id, bool value) { Set(id, value); }

  /// For values whose type is known only at run time.
  void Set(PropertyId id, Value value);

  /// Return zero, transparent black or false if the value is not set or has another type.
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

  std::vector<std::pair<PropertyId, Value>> _values;  // sorted by id
};

}  // namespace Engine
