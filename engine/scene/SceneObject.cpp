/*
 * Builds and tears down the nodes of the scene tree and keeps their active state in step with
 * their ancestors. Objects and components arrive one by one through Make and Attach, or as a
 * finished tree through Wake. A change of switch, parent or scene takes effect only when
 * RefreshActive follows, which carries the state down to components and children. An object
 * without a scene belongs to a template and stays inactive.
 */
#include "engine/scene/SceneObject.h"

#include "engine/base/TypeName.h"
#include "engine/scene/ComponentLoop.h"
#include "engine/scene/Ending.h"
#include "engine/scene/Scenes.h"

namespace Engine {

SceneObject& SceneObject::Make(std::string name, Transform* parent) {
  SceneObject& object = *new SceneObject(std::move(name));
  if (parent) {
    object._transform.Attach(parent);
    object.SetScene(parent->GetObject()._scene);
  } else {
    object.MoveToScene(Scenes::Main());
  }
  // Comes last, since the active state depends on both the parent and the scene.
  object.RefreshActive();
  return object;
}

// The children are deleted from the back. Each one detaches itself in its own destructor, and that
// is what ends the loop.
SceneObject::~SceneObject() {
  while (!_transform._children.empty()) delete &_transform._children.back()->GetObject();
  _transform.Detach();
}

void SceneObject::SetActive(bool active) {
  if (active == _isSwitchedOn) return;
  _isSwitchedOn = active;
  RefreshActive();
}

void SceneObject::RefreshActive() {
  const Transform* parent = _transform.Parent();
  _isActive = _scene && _isSwitchedOn && !_isEnding && (!parent || parent->GetObject()._isActive);
  // Goes by index and reads the size anew, because a hook may add a component and so reallocate
  // the vector.
  for (size_t i = 0; i < _components.size(); i++) {
    _components[i]->RefreshTasks();
    ComponentLoop::Refresh(*_components[i]);
  }
  // Iterate over a copy: a hook may remove children or add new ones, which refresh themselves. All calls share one
  // buffer, since this runs whenever an object enters or leaves a pool.
  static std::vector<Transform*> walked;
  // A nested call works behind this call's part and cuts the buffer back. With three children here
  // and two below the first, it uses 3 to 4 and resizes to 3. Indices stay valid when the buffer
  // grows, iterators would not.
  size_t first = walked.size();
  walked.insert(walked.end(), _transform._children.begin(), _transform._children.end());
  for (size_t i = first, end = walked.size(); i < end; i++)
    if (Transform* child = walked[i]; child->_parent == &_transform) child->GetObject().RefreshActive();
  walked.resize(first);
}

Component& SceneObject::Attach(std::unique_ptr<Component> (*make)()) {
  LifetimeScope::Opened own(ComponentLoop::Lifetimes());
  std::unique_ptr<Component> component = make();
  Component& added = *component;
  // The exact class is known only once the component exists. When this throws, the unique_ptr
  // deletes the new one again.
  if (FindExactly(typeid(added)))
    throw std::logic_error(fmt::format("{} has a {} already", _name, FullName(typeid(added))));
  added._object = this;
  _components.push_back(std::move(component));
  _componentsRevision++;
  if (_scene) {
    ComponentLoop::Create(added);
    ComponentLoop::Refresh(added);
  }
  return added;
}

Component* SceneObject::FindExactly(std::type_index type) const {
  for (auto& owned : _components)
    if (Component& component = *owned; typeid(component) == type) return &component;
  return nullptr;
}

void SceneObject::Wake(std::span<Transform* const> roots) {
  LifetimeScope::Opened own(ComponentLoop::Lifetimes());
  std::vector<Component*> components;
  for (Transform* root : roots) {
    // Settles the active state before any component is created; the second refresh lets them be
    // enabled once all are. A component that a hook adds meanwhile is missing from the list, but
    // Attach creates it.
    root->GetObject().RefreshActive();
    std::ranges::copy(root->GetObject().FindAllInChildren<Component>(true), std::back_inserter(components));
  }
  for (Component* component : components) ComponentLoop::Create(*component);
  for (Transform* root : roots) root->GetObject().RefreshActive();
}

bool SceneObject::VisitTree(bool alsoInactive, const std::function<bool(SceneObject&)>& visit) {
  // In a template nothing is active, so there the object's own switch decides.
  bool isShown = _scene ? _isActive : _isSwitchedOn;
  if (!isShown && !alsoInactive) return false;
  if (visit(*this)) return true;
  return std::ranges::any_of(_transform._children,
                             [&](Transform* child) { return child->GetObject().VisitTree(alsoInactive, visit); });
}

void SceneObject::FailToFind(const std::type_info& type) const {
  throw std::logic_error(fmt::format("{} has no {}", _name, FullName(type)));
}

void SceneObject::Destroy() {
  if (!_scene) throw std::logic_error(fmt::format("{} is a template and cannot be destroyed", _name));
  // A second call finds the flag set, so the object is queued just once.
  if (!std::exchange(_isDestroyed, true)) Ending::Add(*this);
}

void SceneObject::SetScene(Scene* scene) {
  if (scene == _scene) return;
  _scene = scene;
  for (Transform* child : _transform._children) child->GetObject().SetScene(scene);
}

void SceneObject::MoveToScene(Scene& scene) {
  if (_transform.Parent()) _transform.MoveBelow(nullptr, Keep::World);
  if (_scene == &scene) return;
  // Neither call is told a scene: Detach has to run while _scene is still the old one, Attach when
  // it is the new one.
  _transform.Detach();
  SetScene(&scene);
  _transform.Attach(nullptr);
}

void SceneObject::MakePersistent() {
  MoveToScene(Scenes::Persistent());
  RefreshActive();
}

void SceneObject::MoveToMainScene() {
  MoveToScene(Scenes::Main());
  RefreshActive();
}

void SceneObject::RaiseTriggerEntered(Component& collider) { ComponentLoop::RaiseTrigger(*this, collider, true); }
void SceneObject::RaiseTriggerLeft(Component& collider) { ComponentLoop::RaiseTrigger(*this, collider, false); }

}  // namespace Engine
