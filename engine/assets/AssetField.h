#pragma once
#include "engine/assets/Assets.h"
#include "engine/base/Describe.h"
#include "engine/base/Json.h"

namespace Engine {

/// Lets records hold assets: a `const Sprite*` is written as the sprite's path. Included by the .cpp files that
/// describe such records.
template <class T>
struct OwnValueType<const T*> {
  static const ValueType& Get() {
    static constexpr ReferenceType type{{ValueForm::Reference, sizeof(const T*)},
                                        [](void* value, std::string_view path, Binder&) {
                                          const T* asset = Assets::Load<T>(path);
                                          if (!asset)
                                            throw JsonError(fmt::format("there is no asset \"{}\" of this kind", path));
                                          *static_cast<const T**>(value) = asset;
                                        },
                                        [](const void* a, const void* b) {
                                          return *static_cast<const T* const*>(a) == *static_cast<const T* const*>(b);
                                        }};
    return type;
  }
};

}  // namespace Engine
