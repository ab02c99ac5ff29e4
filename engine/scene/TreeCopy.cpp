/*
 * Copies a tree in two passes. CopyObject makes the objects and components and records in _parts
 * which copy belongs to which original; only then does Make copy the components' fields, so that
 * the record is complete when CopyFields uses it. Place takes such a copy, poses it, puts it into
 * a scene and wakes it last.
 */
#include "engine/scene/TreeCopy.h"

#include "engine/base/TypeName.h"
#include "engine/scene/ComponentLoop.h"
#include "engine/scene/Scenes.h"

namespace Engine {

std::unique_ptr<SceneObject> TreeCopy::Make(const SceneObject& original) {
  LifetimeScope::Opened own(ComponentLoop::Lifetimes());
  TreeCopy work;
  std::unique_ptr<SceneObject> copy(new SceneObject(original.Name()));
  work.CopyObject(original, *copy);
  for (auto& [from, to] : work._components) ComponentClasses::Find(*from)->CopyFields(*to, *from, work._parts);
  return copy;
}

void TreeCopy::CopyObject(const SceneObject& original, SceneObject& copy) {
  const Transform& from = original._transform;
  copy._layer = original._layer;
  copy._isSwitchedOn = original._isSwitchedOn;
  copy._transform.SetLocalPose(from.LocalPosition(), from.LocalRotation());
  copy._transform.SetLocalScale(from.LocalScale());
  _parts.Add(original, copy);
  _parts.Add(from, copy._transform);
  for (auto& owned : original._components) {
    const Component& component = *owned;
    const ComponentClass* known = ComponentClasses::Find(component);
    if (!known)
      throw std::logic_error(
          fmt::format("{} cannot be copied: no folder has listed {}", original._name, FullName(typeid(component))));
    Component& made = copy.Attach(known->Make);
    made._isEnabled = component._isEnabled;
    _parts.Add(component, made);
    _components.emplace_back(&component, &made);
  }
  for (const Transform* child : from._children) {
    // Nothing here owns the child; once attached, it is reached through the tree.
    SceneObject& made = *new SceneObject(child->GetObject().Name());
    made._transform.Attach(&copy._transform);
    CopyObject(child->GetObject(), made);
  }
}

SceneObject& TreeCopy::Place(const SceneObject& original, const Placement& placement) {
  std::unique_ptr<SceneObject> made = Make(original);
  Transform& transform = made->_transform;
  Transform* parent = placement._parent;
  if (parent && !parent->GetObject()._scene) throw std::logic_error("nothing comes to life below a template");
  if (placement._pose) {
    // Attached first, because SetPose converts the world pose into the space of the parent.
    transform.Attach(parent);
    transform.SetPose(placement._pose->first, placement._pose->second);
  } else if (parent && placement._keep == Keep::World) {
    // The copy has only the local pose, but the original may have a parent. An original at local x
    // 1 below a parent at x 10 gives a copy at 11, which MoveBelow then keeps.
    const Transform& pose = original._transform;
    transform.SetLocalPose(pose.Position(), pose.Rotation());
    transform.SetLocalScale(pose.Scale());
    transform.MoveBelow(parent, Keep::World);
  } else {
    transform.Attach(parent);
  }
  // Done before the copy enters a scene and wakes, so that unwanted components are off by then.
  if (placement._isUnwanted)
    for (Component* component : made->FindAllInChildren<Component>(true))
      if (placement._isUnwanted(*component)) component->_isEnabled = false;

  SceneObject& object = *made.release();
  if (parent)
    object.SetScene(parent->GetObject()._scene);
  else
    object.MoveToScene(Scenes::Main());
  Transform* root = &transform;
  SceneObject::Wake({&root, 1});
  return object;
}

SceneObject& Instantiate(const SceneObject& original, const Placement& placement) {
  return TreeCopy::Place(original, placement);
}

}  // namespace Engine
