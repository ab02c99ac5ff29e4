#include "engine/scene/Ending.h"

#include "engine/scene/ComponentLoop.h"

namespace Engine {
namespace {

struct Queue {
  std::vector<Handle<SceneObject>> Objects;
  std::vector<Handle<Component>> Components;
};

Queue& Waiting() {
  static Queue queue;
  return queue;
}

}  // namespace

void Ending::Add(SceneObject& object) { Waiting().Objects.push_back(object); }
void Ending::Add(Component& component) { Waiting().Components.push_back(component); }

bool Ending::End(SceneObject& object) {
  object._isEnding = true;
  object.RefreshActive();
  // An object that a hook moves out of the tree survives: a pool takes its objects back that way.
  std::vector<Component*> components = object.FindAllInChildren<Component>(true);
  std::erase_if(components, [](Component* component) { return component->_isEnded; });
  for (Component* component : components)
    if (component->GetTransform().IsIn(object.GetTransform())) ComponentLoop::End(*component);
  return !components.empty();
}

void Ending::Finish() {
  std::vector<Handle<SceneObject>> objects;
  std::vector<Handle<Component>> components;
  bool hasLatecomers = false;
  while (hasLatecomers || !Waiting().Objects.empty() || !Waiting().Components.empty()) {
    Queue now = std::exchange(Waiting(), {});
    // A component queued by a destructor may since have been deleted with its parent object.
    for (auto& component : now.Components)
      if (component) ComponentLoop::End(*component);
    std::ranges::move(now.Objects, std::back_inserter(objects));
    std::ranges::move(now.Components, std::back_inserter(components));
    // All objects are checked again, since a hook may put something into an object that has ended before.
    hasLatecomers = false;
    for (auto& object : objects)
      if (object && End(*object)) hasLatecomers = true;
  }
  if (objects.empty() && components.empty()) return;
  ComponentLoop::ForgetEnded();
  for (auto& component : components) {
    if (!component) continue;
    SceneObject& object = *component->_object;
    std::erase_if(object._components, [&](auto& each) { return component == each.get(); });
    object._componentsRevision++;
  }
  for (auto& object : objects)
    if (object) delete object.Get();
}

}  // namespace Engine
