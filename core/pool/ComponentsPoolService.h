#pragma once
#include "core/resources/ResourcesService.h"
#include "engine/scene/Template.h"

namespace Core {

/// Keeps what comes and goes all the time, such as effects, projectiles and damage texts, so that it need not be made
/// anew. Callers take an instance with Pop and give it back with Push, always under the path that made it.
///
/// What is pooled is inactive, has no parent and survives every scene. What is out belongs to the scene or the parent
/// that it was put into, and goes with that.
class ComponentsPoolService {
public:
  explicit ComponentsPoolService(ResourcesService& resourcesService) : _resourcesService(resourcesService) {}

  /// The instance that was pooled longest ago, or a new one, at a place in the world and as large as its template:
  /// below the parent or at the top of the main scene. A pooled one is activated if asked; a new one is as active as
  /// its template. Fails when the pooled instance is no T, or when there is no template at the path.
  template <class T>
  T& Pop(const std::string& path, Vector3 position, Quaternion rotation, Transform* parent = nullptr,
         bool autoActivate = true) {
    if (Pool* pool = Find(path)) {
      T& component = dynamic_cast<T&>(*pool->front());
      TakeOut(*pool, position, rotation, parent, autoActivate);
      component.GetTransform().SetLocalScale(_resourcesService.NeedResource<T>(path).GetTransform().LocalScale());
      return component;
    }
    return Make<T>(path, position, rotation, parent);
  }

  /// Gives an instance back. One that is pooled already is left where it is.
  void Push(const std::string& path, Component& component, bool autoDeactivate = true);

  /// Tops the pool of a path up to so many instances.
  template <class T>
  void Prewarm(const std::string& path, int count, Transform* parent = nullptr) {
    Pool* pool = Find(path);
    for (int missing = count - (pool ? int(pool->size()) : 0); missing > 0; missing--)
      Push(path, Make<T>(path, Vector3(0), NoRotation, parent));
  }

  /// Destroys everything that is pooled. An instance that comes back later is destroyed at once.
  void Dispose();

private:
  using Pool = std::vector<Handle<Component>>;

  template <class T>
  T& Make(const std::string& path, Vector3 position, Quaternion rotation, Transform* parent) {
    return Instantiate(_resourcesService.NeedResource<T>(path), {position, rotation, parent});
  }

  /// What is pooled under a path, or none when that is nothing. Instances that somebody has destroyed are left out.
  Pool* Find(const std::string& path);
  static void TakeOut(Pool& pool, Vector3 position, Quaternion rotation, Transform* parent, bool autoActivate);

  ResourcesService& _resourcesService;
  std::unordered_map<std::string, Pool> _componentsPools;
  bool _isDisposed = false;
};

}  // namespace Core
