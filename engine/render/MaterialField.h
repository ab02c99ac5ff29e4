#pragma once
#include "engine/assets/AssetField.h"
#include "engine/render/Material.h"

namespace Engine {

/// Lets components have material fields, serialized as the material's path. Include it in the .cpp file that describes
/// such a component.
template <>
struct OwnValueType<std::shared_ptr<const Material>> {
  using Shared = std::shared_ptr<const Material>;

  static const ValueType& Get() {
    static constexpr ReferenceType type{{ValueForm::Reference, sizeof(Shared)}, Bind, [](const void* a, const void* b) {
                                          return *static_cast<const Shared*>(a) == *static_cast<const Shared*>(b);
                                        }};
    return type;
  }

private:
  static void Bind(void* value, std::string_view path, Binder&) {
    const Material* material = path.empty() ? nullptr : Assets::Load<Material>(path);
    if (!material && !path.empty()) throw JsonError(fmt::format("there is no material \"{}\"", path));
    *static_cast<Shared*>(value) = Shared(Shared(), material);  // non-owning: the asset cache owns it
  }
};

}  // namespace Engine
