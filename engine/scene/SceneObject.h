#pragma once
#include <typeinfo>

#include "engine/scene/Component.h"

namespace Engine {

class Scene;

/// A thing in the scene: a name, a place and the components that make it what it is, at most one of each class.
///
/// It belongs to its parent, or to its scene when it has none, and goes with them. Others hold it by a Handle.
class SceneObject final : public Mortal {
public:
  /// A new object below a parent, or at the top of the main scene.
  static SceneObject& Make(std::string name, Transform* parent = nullptr);
  ~SceneObject();

  const std::string& Name() const { return _name; }
  void SetName(std::string name) { _name = std::move(name); }

  /// What cameras, rays and triggers choose by, see Layers.h. Children keep their own.
  int Layer() const { return _layer; }
  void SetLayer(int layer) { _layer = layer; }

  /// The object's own switch, and what comes of it: active are those whose parents are all switched on, too. An
  /// inactive object gets no updates, is not drawn, takes no pointer and is found by no ray.
  bool IsSwitchedOn() const { return _isSwitchedOn; }
  bool IsActive() const { return _isActive; }
  void SetActive(bool active);

  Transform& GetTransform() { return _transform; }
  const Transform& GetTransform() const { return _transform; }

  // Components are looked up by their class, a base of it or an interface.

  /// A new component of this class. Fails when the object has one already.
  template <class T>
  T& Add() {
    auto component = std::make_unique<T>();
    T& added = *component;
    Attach(std::move(component));
    return added;
  }
  /// The component of this class, or none.
  template <class T>
  T* Find() {
    for (auto& component : _components)
      if (T* found = dynamic_cast<T*>(component.get())) return found;
    return nullptr;
  }
  template <class T>
  const T* Find() const {
    return const_cast<SceneObject*>(this)->Find<T>();
  }
  /// The component of this class. Fails when there is none.
  template <class T>
  T& Get() {
    if (T* found = Find<T>()) return *found;
    FailToFind(typeid(T));
  }
  template <class T>
  const T& Get() const {
    return const_cast<SceneObject*>(this)->Get<T>();
  }

  /// The first of this class on the object itself or on the nearest parent that has one.
  template <class T>
  T* FindInParents() {
    for (Transform* at = &_transform; at; at = at->Parent())
      if (T* found = at->GetObject().Find<T>()) return found;
    return nullptr;
  }
  /// The first of this class on the object itself or below it, in the order of the tree.
  template <class T>
  T* FindInChildren(bool alsoInactive = false) {
    T* first = nullptr;
    VisitTree(alsoInactive, [&](SceneObject& object) { return (first = object.Find<T>()) != nullptr; });
    return first;
  }
  /// All of this class on the object itself and below it, in the order of the tree.
  template <class T>
  std::vector<T*> FindAllInChildren(bool alsoInactive = false) {
    std::vector<T*> all;
    VisitTree(alsoInactive, [&](SceneObject& object) {
      if (T* found = object.Find<T>()) all.push_back(found);
      return false;
    });
    return all;
  }

  /// Removes the object with everything below it, at the end of the frame. Until then it goes on as before.
  void Destroy();
  bool IsDestroyed() const { return _isDestroyed; }

  /// Takes the object out of its parent and its scene: it survives every scene, until somebody destroys it or moves it
  /// back.
  void MakePersistent();
  bool IsPersistent() const;
  /// Moves the object to the top of the main scene, with which it will end.
  void MoveToMainScene();

  /// The physics tell the object's components that a collider has entered or left one of its triggers.
  void RaiseTriggerEntered(Component& collider);
  void RaiseTriggerLeft(Component& collider);

private:
  friend Component;
  friend Scene;
  friend Transform;
  friend class Instantiation;
  explicit SceneObject(std::string name) : _name(std::move(name)), _transform(*this) {}

  void Attach(std::unique_ptr<Component> component);
  bool VisitTree(bool alsoInactive, const std::function<bool(SceneObject&)>& visit);
  [[noreturn]] void FailToFind(const std::type_info& type) const;
  void RefreshActive();

  std::string _name;
  int _layer = 0;
  bool _isSwitchedOn = true;
  bool _isActive = false;
  bool _isDestroyed = false;
  Scene* _scene = nullptr;  // none: a template
  Transform _transform;
  std::vector<std::unique_ptr<Component>> _components;
};

}  // namespace Engine
