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

void Ending::End(SceneObject& object) {
  object._isEnding = true;
  object.RefreshActive();
  // What has left the tree in a hook lives on: a pool takes its objects back that way.
  for (Component* component : object.FindAllInChildren<Component>(true)) ComponentLoop::End(*component);
}

void Ending::Finish() {
  std::vector<Handle<SceneObject>> objects;
  std::vector<Handle<Component>> components;
  while (!Waiting().Objects.empty() || !Waiting().Components.empty()) {
    Queue now = std::exchange(Waiting(), {});
    for (auto& component : now.Components) ComponentLoop::End(*component);
    for (auto& object : now.Objects) End(*object);
    std::ranges::move(now.Objects, std::back_inserter(objects));
    std::ranges::move(now.Components, std::back_inserter(components));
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
