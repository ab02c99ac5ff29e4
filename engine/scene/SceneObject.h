#pragma once
#include "engine/scene/Component.h"

namespace Engine {

class Scene;

/// A node of the scene graph: a name, a transform and its components, at most one of each class.
///
/// It belongs to its parent, or to its scene when it has none, and is destroyed with them. Others hold it by a Handle.
class SceneObject final : public Mortal {
public:
  /// A new object below a parent, or at the top of the main scene.
  static SceneObject& Make(std::string name, Transform* parent = nullptr);
  ~SceneObject();

  const std::string& Name() const { return _name; }
  void SetName(std::string name) { _name = std::move(name); }

  /// The layer by which cameras, rays and triggers filter, see Layers.h. Children keep their own.
  int Layer() const { return _layer; }
  void SetLayer(int layer) {
    _layer = layer;
    _transform.TellFollowers();
  }

  /// IsSwitchedOn is the object's own flag; it is active when all its ancestors are switched on, too. An inactive
  /// object gets no updates, is not drawn, takes no pointer and is found by no ray.
  bool IsSwitchedOn() const { return _isSwitchedOn; }
  bool IsActive() const { return _isActive; }
  void SetActive(bool active);

  Transform& GetTransform() { return _transform; }
  const Transform& GetTransform() const { return _transform; }

  std::span<const std::unique_ptr<Component>> Components() const { return _components; }

  // Components are looked up by their class, a base of it or an interface.

  /// A new component of this class. Throws when the object has one already.
  template <class T>
  T& Add() {
    return static_cast<T&>(Attach([]() -> std::unique_ptr<Component> { return std::make_unique<T>(); }));
  }
  /// The component of this class, or null.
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
  /// All of this class on the object, in the order in which they were added.
  template <class T>
  std::vector<T*> FindAll() {
    std::vector<T*> all;
    for (auto& component : _components)
      if (T* found = dynamic_cast<T*>(component.get())) all.push_back(found);
    return all;
  }
  /// Changes whenever a component is added or removed, so that lookups can be cached.
  uint32_t ComponentsRevision() const { return _componentsRevision; }
  /// The component of exactly this class, or null.
  Component* FindExactly(std::type_index type) const;
  /// The component of this class. Throws when there is none.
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
      for (auto& component : object._components)
        if (T* found = dynamic_cast<T*>(component.get())) all.push_back(found);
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
  /// Moves the object to the top of the main scene, with which it will end.
  void MoveToMainScene();

  /// Called by the physics to notify the object's components that a collider has entered or left one of its triggers.
  void RaiseTriggerEntered(Component& collider);
  void RaiseTriggerLeft(Component& collider);

private:
  friend Component;
  friend Transform;
  friend class ComponentLoop;
  friend class Ending;
  friend class Scenes;
  friend class TreeCopy;
  friend class TreeReader;
  explicit SceneObject(std::string name) : _name(std::move(name)), _transform(*this) {}

  Component& Attach(std::unique_ptr<Component> (*make)());
  bool VisitTree(bool alsoInactive, const std::function<bool(SceneObject&)>& visit);
  [[noreturn]] void FailToFind(const std::type_info& type) const;

  /// Puts the object at the top of a scene, or notes that it came there with its parent.
  void MoveToScene(Scene& scene);
  void SetScene(Scene* scene);
  /// Recomputes the active state from here down, and notifies the components.
  void RefreshActive();
  /// Initializes complete objects that are in their scene: all of them get Created before any gets Enabled.
  static void Wake(std::span<Transform* const> roots);

  std::string _name;
  int _layer = 0;
  bool _isSwitchedOn = true;
  bool _isActive = false;
  bool _isDestroyed = false;  // destruction was requested
  bool _isEnding = false;     // destruction is under way
  Scene* _scene = nullptr;    // null in a template
  Transform _transform;
  std::vector<std::unique_ptr<Component>> _components;
  uint32_t _componentsRevision = 0;
};

}  // namespace Engine
