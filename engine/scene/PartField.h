#pragma once
// What the .cpp files of components include to describe them: their fields may hold parts of the same template, assets
// and other templates.

#include "engine/assets/AssetField.h"
#include "engine/scene/Optional.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

/// Resolves the parts of a template that the fields of its components name.
class PartBinder : public Binder {
public:
  /// The object at a path, relative to the one whose component is being read: "." is that object itself, "Panel/Title"
  /// lies below it, "../Icon" beside it; one that begins with "/" is relative to the root. Throws when there is none.
  virtual SceneObject& Find(std::string_view path) = 0;
};

/// Lets components hold parts of their template: a `Handle<TextLabel>` is written as the path of the object that has
/// the label. Included by the .cpp files that describe such components.
template <class T>
struct OwnValueType<Handle<T>> {
  static const ValueType& Get() {
    static constexpr ReferenceType type{
        {ValueForm::Reference, sizeof(Handle<T>)}, &Bind, [](const void* a, const void* b) {
          return *static_cast<const Handle<T>*>(a) == *static_cast<const Handle<T>*>(b);
        }};
    return type;
  }

private:
  static void Bind(void* value, std::string_view path, Binder& binder) {
    Handle<T>& part = *static_cast<Handle<T>*>(value);
    if (path.empty()) {
      part = nullptr;
      return;
    }
    SceneObject& object = static_cast<PartBinder&>(binder).Find(path);
    if constexpr (std::is_same_v<T, SceneObject>)
      part = object;
    else if constexpr (std::is_same_v<T, Transform>)
      part = object.GetTransform();
    else
      part = object.Get<T>();
  }
};

/// An optional reference is written as the reference itself, or null.
template <class TReference>
struct OwnValueType<Optional<TReference>> {
  static const ValueType& Get() {
    static const ReferenceType type{{ValueForm::Reference, sizeof(Optional<TReference>)}, &Bind, &Same};
    return type;
  }

private:
  static const ReferenceType& Inner() { return static_cast<const ReferenceType&>(ValueTypeOf<TReference>()); }
  static void Bind(void* value, std::string_view name, Binder& binder) {
    auto& optional = *static_cast<Optional<TReference>*>(value);
    optional = {};
    if (!name.empty()) Inner().Bind(&optional.Value(), name, binder);
  }
  static bool Same(const void* a, const void* b) {
    return Inner().Same(&static_cast<const Optional<TReference>*>(a)->Value(),
                        &static_cast<const Optional<TReference>*>(b)->Value());
  }
};

}  // namespace Engine
