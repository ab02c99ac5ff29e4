#pragma once
#include "engine/scene/SceneObject.h"

namespace Engine {

/// Where a new object is put and what it begins with.
class Placement {
public:
  /// Where the template itself stands, at the top of the main scene.
  Placement() = default;
  /// Below a parent. The template's pose is taken as a place below the parent, or as one in the world.
  Placement(Transform& parent, Keep keep = Keep::Local) : _parent(&parent), _keep(keep) {}
  /// At a place in the world, below a parent or at the top of the main scene.
  Placement(Vector3 position, Quaternion rotation, Transform* parent = nullptr)
      : _parent(parent), _keep(Keep::World), _pose({position, rotation}) {}

  /// Switches a component of this class off on every new object, before it wakes.
  template <class T>
  Placement& Without() {
    _switchedOff = [](Component& component) { return dynamic_cast<T*>(&component) != nullptr; };
    return *this;
  }

private:
  friend class Instantiation;
  Transform* _parent = nullptr;
  Keep _keep = Keep::Local;
  std::optional<std::pair<Vector3, Quaternion>> _pose;
  bool (*_switchedOff)(Component&) = nullptr;
};

/// A copy of an object with everything below it. The original is a template or an object of the scene; references
/// inside the copied tree lead to the copies, all others stay. The copy is switched on or off as the original is.
SceneObject& Instantiate(const SceneObject& original, const Placement& placement = {});

/// The same for the object that carries a component. Gives the component of the copy:
///
///   Toast& toast = Instantiate(*Templates::Load<Toast>("Prefabs/UI/Toast"), _canvas->GetTransform());
template <class T>
requires std::derived_from<T, Component> T& Instantiate(const T& original, const Placement& placement = {}) {
  return Instantiate(original.GetObject(), placement).template Get<T>();
}

/// Object templates: trees of objects as text files, loaded once by their path and never changed.
///
///   { "name": "Toast", "size": [600, 120],
///     "components": { "CanvasGroup": {},
///                     "NotificationWidget": { "_Text": "Label", "_CanvasGroup": ".", "_Height": 120 } },
///     "children": [ { "name": "Label", "components": { "TextLabel": { "Size": 32 } } } ] }
///
/// An object has a "name", a "layer", "active", a "position", "rotation" (Euler angles) and "scale", its components by
/// the name of their class, and its children. A component's fields are those of its RECORD, with the first letter small
/// or large and with or without an underscore before it; what is left out keeps the value that the class gives it.
class Templates {
public:
  /// The component of class T on the top object of a template, to be read or instantiated. No such file gives none and
  /// a line in the log. Fails when the file is broken or when its top object has no such component.
  template <class T>
  static const T* Load(std::string_view path) {
    const SceneObject* root = LoadObject(path);
    if (!root) return nullptr;
    if (const T* found = root->Find<T>()) return found;
    FailToFind(path, typeid(T));
  }
  static const SceneObject* LoadObject(std::string_view path);

private:
  [[noreturn]] static void FailToFind(std::string_view path, const std::type_info& type);
};

}  // namespace Engine
