#pragma once
#include "engine/scene/SceneObject.h"

namespace Engine {

/// A prefab: a tree of objects as a text file, "Prefabs/UI/Toast.template.json". It is loaded once as an asset, can be
/// read without being in a scene, and is never changed; the game makes its objects as copies of it:
///
///   const Toast* toast = Assets::Load<Toast>("Prefabs/UI/Toast");
///   Toast& shown = Instantiate(*toast, _canvas->GetTransform());
///
/// The file says what the objects are:
///
///   { "name": "Toast", "size": [600, 120],
///     "components": { "CanvasGroup": {},
///                     "Toast": { "Text": "Label", "CanvasGroup": ".", "Height": 120 } },
///     "children": [ { "name": "Label", "components": { "TextLabel": { "Size": 32 } } } ] }
///
/// An object has a "name", a "layer", "active", its pose below its parent ("position", "rotation" in Euler angles and
/// "scale"), components by the name of their class, and children. With "template" it begins as a copy of another
/// template and says only what differs: a child with a name that is there already changes that child.
///
/// A component says "enabled" and the fields of its RECORD; what is left out keeps the value that the class gives it. A
/// reference to a part of the template is the path of its object (see PartField.h), one to an asset or to another
/// template is the path of that. A misspelt field, a class that is not registered (see ComponentClasses.h) and a
/// required reference that is not set are errors, with file and field.
class ObjectTemplate {
public:
  explicit ObjectTemplate(std::unique_ptr<SceneObject> root) : _root(std::move(root)) {}
  const SceneObject& Root() const { return *_root; }

private:
  std::unique_ptr<SceneObject> _root;
};

/// Where a new object is put and what it begins with.
class Placement {
public:
  /// At the original's pose, at the top of the main scene.
  Placement() = default;
  /// Below a parent. The pose of the original is taken as one below the parent, or as one in the world.
  Placement(Transform& parent, Keep keep = Keep::Local) : _parent(&parent), _keep(keep) {}
  /// At a place in the world, below a parent or at the top of the main scene.
  Placement(Vector3 position, Quaternion rotation, Transform* parent = nullptr)
      : _parent(parent), _pose({position, rotation}) {}

  /// Disables the components of a class before the new objects are activated.
  template <class T>
  Placement& Without() {
    _isUnwanted = [](const Component& component) { return dynamic_cast<const T*>(&component) != nullptr; };
    return *this;
  }

private:
  friend class TreeCopy;
  Transform* _parent = nullptr;
  Keep _keep = Keep::Local;
  std::optional<std::pair<Vector3, Quaternion>> _pose;
  bool (*_isUnwanted)(const Component& component) = nullptr;
};

/// A copy of an object with everything below it. The original is a template, a part of one or an object of the scene.
/// References inside the copied tree are remapped to the copies, all others stay. The copy is switched on or off as the
/// original.
SceneObject& Instantiate(const SceneObject& original, const Placement& placement = {});

/// The same for the object that carries a component. Returns the copy's component.
template <class T>
requires std::derived_from<T, Component> T& Instantiate(const T& original, const Placement& placement = {}) {
  return Instantiate(original.GetObject(), placement).template Get<T>();
}

}  // namespace Engine
