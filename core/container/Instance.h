#pragma once
#include "engine/base/LifetimeScope.h"

namespace Core {

/// Owns a type-erased object that the container built.
class Instance {
public:
  Instance() = default;
  Instance(Instance&& other) noexcept { *this = std::move(other); }
  Instance& operator=(Instance&& other) noexcept;
  ~Instance();

  /// Takes the T that make builds. Subscriptions and tasks created during make end with it.
  template <class T, class F>
  static Instance Make(F make) {
    Instance instance;
    instance._scope = std::make_unique<LifetimeScope>();
    LifetimeScope::Opened open(*instance._scope);
    instance._object = make();
    instance._destroy = [](void* object) { delete static_cast<T*>(object); };
    if constexpr (requires(T & object) { object.Dispose(); })
      instance._dispose = [](void* object) { static_cast<T*>(object)->Dispose(); };
    return instance;
  }

  void* Get() const { return _object; }
  explicit operator bool() const { return _object != nullptr; }

  /// Ends the object's subscriptions and tasks, then calls its Dispose, if it has one. It is not destroyed yet.
  void Dispose();

  /// Hands the object to an owner who knows its type. Its subscriptions and tasks end with it or, at the latest, with
  /// the scope.
  template <class T>
  std::unique_ptr<T> Release(LifetimeScope& scope) && {
    scope.Take(*_scope);
    return std::unique_ptr<T>(static_cast<T*>(std::exchange(_object, nullptr)));
  }

private:
  void* _object = nullptr;
  void (*_destroy)(void*) = nullptr;
  void (*_dispose)(void*) = nullptr;
  std::unique_ptr<LifetimeScope> _scope;
};

}  // namespace Core
