#pragma once
#include "core/container/InstanceConstructor.h"
#include "engine/base/TypeName.h"

namespace Core {

struct ContainerException : std::runtime_error {
  using std::runtime_error::runtime_error;
};
struct TypeNotRegisteredException : ContainerException {
  using ContainerException::ContainerException;
};
struct InstanceConstructorNotFoundException : ContainerException {
  using ContainerException::ContainerException;
};

/// How a class builds itself: it resolves the parameters of its constructor from left to right. The class's .cpp makes
/// it available with one line at its end, outside all namespaces (see Service.h):
///
///   template struct Core::Service<Features::Quests::QuestsService>;
template <class T>
struct Service {
  static Instance Make(Container& container);
};

/// The dependency injection container: builds services and their dependencies, and owns what it built.
///
/// A container resolves the types that are registered in it and asks its parent for all others. A service is built when
/// it is first resolved, after those that its constructor takes.
class Container {
public:
  explicit Container(Container* parent = nullptr);
  ~Container();
  Container(const Container&) = delete;
  Container& operator=(const Container&) = delete;

  /// Replaces the strategies that build objects; they are tried in this order.
  void SetInstanceConstructors(std::vector<std::shared_ptr<InstanceConstructor>> constructors);

  /// One registration, to which further types can be added: Register<A>().template As<B>().
  template <class T>
  class RegistrationContext;

  /// Lets T be resolved as TInterface. When not cached, each request builds a new one.
  template <class T, class TInterface = T>
  RegistrationContext<T> Register(bool cached = true);

  /// Registers an object without taking ownership. A record is passed by value instead.
  template <class T, class TInterface = T>
  RegistrationContext<T> RegisterInstance(T& instance);

  /// Keeps a copy of a record, such as the parameters of a scene.
  template <class T>
  requires(!std::is_reference_v<T>) RegistrationContext<T> RegisterInstance(T&& record);

  /// Takes ownership of an object that cannot be copied.
  template <class T>
  RegistrationContext<T> RegisterInstance(std::unique_ptr<T> instance);

  /// Registers, without taking ownership, a record that is owned elsewhere or whose class is known only at run time: a
  /// document, a part of the profile.
  void RegisterInstance(void* instance, std::type_index type);

  /// The object registered for T. A service that asks for a Container gets the one that builds it.
  template <class T>
  T& Resolve();

  /// A new object that the caller owns, whether or not its class is registered. Its subscriptions and tasks end, at the
  /// latest, when the container is disposed.
  template <class T>
  std::unique_ptr<T> CreateInstance();

  /// Disposes everything that was built here, in the order of construction. The objects are destroyed with the
  /// container, in reverse order.
  void Dispose();

private:
  using Cast = void* (*)(void*);

  struct Registration {
    Implementation Class;
    bool Cached;
    void* Object = nullptr;
    std::shared_ptr<void> Record = {};
  };
  struct Entry {
    std::shared_ptr<Registration> Target;
    Cast ToService;
  };

  template <class T, class TInterface>
  static void* CastTo(void* object) {
    return const_cast<std::remove_const_t<TInterface>*>(static_cast<const TInterface*>(static_cast<T*>(object)));
  }
  void Add(std::type_index service, std::shared_ptr<Registration> target, Cast toService);
  void* Resolve(std::type_index type);
  /// Null when neither this container nor its parents know the type.
  void* Find(std::type_index type);
  Instance Build(const Implementation& implementation);

  Container* _parent;
  std::unordered_map<std::type_index, Entry> _registrations;
  std::vector<std::shared_ptr<InstanceConstructor>> _instanceConstructors;
  std::vector<std::type_index> _building;  // the types under construction, outermost first
  std::vector<Instance> _built;
  size_t _disposed = 0;
  LifetimeScope _created;  // subscriptions and tasks of what CreateInstance made
};

template <class T>
class Container::RegistrationContext {
public:
  template <class TInterface>
  RegistrationContext& As() {
    static_assert(std::is_convertible_v<T*, const TInterface*>, "the class is no such thing");
    _container->Add(typeid(TInterface), _target, &CastTo<T, TInterface>);
    return *this;
  }

private:
  friend Container;
  RegistrationContext(Container& container, std::shared_ptr<Registration> target)
      : _container(&container), _target(std::move(target)) {}

  Container* _container;
  std::shared_ptr<Registration> _target;
};

template <class T, class TInterface>
Container::RegistrationContext<T> Container::Register(bool cached) {
  static_assert(!std::is_abstract_v<T>, "an interface or abstract class cannot be built");
  auto target = std::make_shared<Registration>(Registration{{typeid(T), &Service<T>::Make}, cached});
  return RegistrationContext<T>(*this, target).template As<TInterface>();
}

template <class T, class TInterface>
Container::RegistrationContext<T> Container::RegisterInstance(T& instance) {
  static_assert(!std::is_aggregate_v<T> || !std::is_copy_constructible_v<T>,
                "a record may be gone before those who ask for it: move it here, or a copy of it");
  auto target = std::make_shared<Registration>(Registration{{typeid(T), nullptr}, true});
  target->Object = const_cast<std::remove_const_t<T>*>(&instance);
  return RegistrationContext<T>(*this, target).template As<TInterface>();
}

template <class T>
requires(!std::is_reference_v<T>) Container::RegistrationContext<T> Container::RegisterInstance(T&& record) {
  auto kept = std::make_shared<T>(std::move(record));
  auto target = std::make_shared<Registration>(Registration{{typeid(T), nullptr}, true, kept.get(), kept});
  return RegistrationContext<T>(*this, target).template As<T>();
}

template <class T>
Container::RegistrationContext<T> Container::RegisterInstance(std::unique_ptr<T> instance) {
  if (!instance) throw std::invalid_argument("no instance given for " + Engine::FullName<T>());
  std::shared_ptr<T> kept = std::move(instance);
  auto target = std::make_shared<Registration>(Registration{{typeid(T), nullptr}, true, kept.get(), kept});
  return RegistrationContext<T>(*this, target).template As<T>();
}

template <class T>
T& Container::Resolve() {
  if constexpr (std::is_same_v<T, Container>)
    return *this;
  else
    return *static_cast<T*>(Resolve(typeid(T)));
}

template <class T>
std::unique_ptr<T> Container::CreateInstance() {
  return Build({typeid(T), &Service<T>::Make}).template Release<T>(_created);
}

}  // namespace Core
