#pragma once
#include "core/resources/ResourcesService.h"
#include "engine/scene/Template.h"

namespace Core {

/// An object pool for short-lived objects, such as effects, projectiles and damage texts. Callers take an instance with
/// Pop and give it back with Push, always under the path of its template.
///
/// A pooled instance is inactive, has no parent and survives scene changes. One in use belongs to the scene or parent
/// that it was put into, and is destroyed with that.
class ComponentsPoolService {
public:
  explicit ComponentsPoolService(ResourcesService& resourcesService) : _resourcesService(resourcesService) {}

  /// The instance that was pooled longest ago, or a new one, at a world position and with its template's scale: below
  /// the parent or at the top of the main scene. A pooled one is activated if asked; a new one is as active as its
  /// template. Throws when the pooled instance is not a T, or when there is no template at the path.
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

  /// Fills the pool of a path up to count instances.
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

  /// The pool of a path, or null when it is empty. Instances that were destroyed meanwhile are left out.
  Pool* Find(const std::string& path);
  static void TakeOut(Pool& pool, Vector3 position, Quaternion rotation, Transform* parent, bool autoActivate);

  ResourcesService& _resourcesService;
  std::unordered_map<std::string, Pool> _componentsPools;
  bool _isDisposed = false;
};

}  // namespace Core
