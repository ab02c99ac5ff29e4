/*
 * Keeps returned instances in one list per template path, oldest first. Push appends, Find drops
 * destroyed entries and reports an empty list as null, and TakeOut removes the front, so it needs
 * a pool that Find has just returned.
 */
#include "core/pool/ComponentsPoolService.h"

#include "core/container/Service.h"
#include "engine/base/Log.h"

namespace Core {

ComponentsPoolService::Pool* ComponentsPoolService::Find(const std::string& path) {
  auto pool = _componentsPools.find(path);
  if (pool == _componentsPools.end()) return nullptr;
  // Clearing out dead handles here lets callers use front() unchecked.
  std::erase_if(pool->second, [](auto& component) { return !component || component->GetObject().IsDestroyed(); });
  return pool->second.empty() ? nullptr : &pool->second;
}

void ComponentsPoolService::TakeOut(Pool& pool, Vector3 position, Quaternion rotation, Transform* parent,
                                    bool autoActivate) {
  SceneObject& object = pool.front()->GetObject();
  pool.erase(pool.begin());
  if (parent)
    object.GetTransform().SetParent(parent);
  else
    object.MoveToMainScene();
  // The pose is in world space, so it is set after the parent; activation follows, so that the
  // object wakes up in place.
  object.GetTransform().SetPose(position, rotation);
  if (autoActivate) object.SetActive(true);
}

void ComponentsPoolService::Push(const std::string& path, Component& component, bool autoDeactivate) {
  SceneObject& object = component.GetObject();
  if (_isDisposed) return object.Destroy();
  Pool& pool = _componentsPools[path];
  if (std::ranges::find(pool, &component) != pool.end())
    return Log::Warn("{} was given back to the pool of {} twice", object.Name(), path);
  if (autoDeactivate) object.SetActive(false);
  object.MakePersistent();
  pool.push_back(component);
}

void ComponentsPoolService::Dispose() {
  _isDisposed = true;
  // Emptying the member first means that a Push during Destroy cannot disturb this loop.
  for (auto& [path, pool] : std::exchange(_componentsPools, {}))
    for (auto& component : pool)
      if (component) component->GetObject().Destroy();
}

}  // namespace Core

template struct Core::Service<Core::ComponentsPoolService>;
