/*
 * Finds, builds and owns services by type. Find looks here and then in the parent, and builds a
 * service through Build, which asks the strategies in turn; Resolve turns a null result into an
 * exception. Building recurses, because constructors resolve their parameters through the
 * container, and _building holds the chain of classes under way.
 */
#include "core/container/Container.h"

#include "engine/base/Log.h"

namespace Core {

Container::Container(Container* parent)
    : _parent(parent), _instanceConstructors{std::make_shared<ReflectionInstanceConstructor>()} {}

// Goes backwards because a service enters _built after the dependencies it had built, and so is
// destroyed before them.
Container::~Container() {
  while (!_built.empty()) _built.pop_back();
}

void Container::SetInstanceConstructors(std::vector<std::shared_ptr<InstanceConstructor>> constructors) {
  _instanceConstructors = std::move(constructors);
}

// The cast returns the pointer unchanged, so instance must already point to an object of exactly
// this type.
void Container::RegisterInstance(void* instance, std::type_index type) {
  if (!instance) throw std::invalid_argument("no instance given for " + FullName(type));
  auto target = std::make_shared<Registration>(Registration{{type, nullptr}, true, instance});
  Add(type, target, [](void* object) { return object; });
}

void Container::Add(std::type_index service, std::shared_ptr<Registration> target, Cast toService) {
  if (!_registrations.try_emplace(service, Entry{std::move(target), toService}).second)
    throw std::invalid_argument(FullName(service) + " already registered in container");
}

void* Container::Resolve(std::type_index type) {
  if (void* object = Find(type)) return object;
  std::string message = FullName(type) + " not registered in container";
  if (!_building.empty()) message += ", and " + FullName(_building.back()) + " needs it";
  throw TypeNotRegisteredException(message);
}

void* Container::Find(std::type_index type) {
  auto found = _registrations.find(type);
  // A parent builds with its own registrations, so its services cannot receive what is registered
  // only here.
  if (found == _registrations.end()) return _parent ? _parent->Find(type) : nullptr;
  auto [target, toService] = found->second;
  if (target->Object) return toService(target->Object);

  // The container also owns uncached instances: the caller only gets a reference.
  Instance instance = Build(target->Class);
  void* object = instance.Get();
  if (target->Cached) target->Object = object;
  _built.push_back(std::move(instance));
  return toService(object);
}

Instance Container::Build(const Implementation& implementation) {
  // Without this check a cycle would recurse endlessly. If A needs B and B needs A, _building is
  // [A, B] and the message reads "A needs B needs A".
  auto waiting = std::find(_building.begin(), _building.end(), implementation.Type);
  if (waiting != _building.end()) {
    std::string chain;
    for (; waiting != _building.end(); ++waiting) chain += FullName(*waiting) + " needs ";
    throw ContainerException(chain + FullName(implementation.Type));
  }

  // The destructor removes the entry even when a constructor throws; a leftover would look like a
  // cycle on the next attempt.
  struct Building {
    explicit Building(std::vector<std::type_index>& list, std::type_index type) : List(list) { List.push_back(type); }
    ~Building() { List.pop_back(); }
    std::vector<std::type_index>& List;
  } building(_building, implementation.Type);

  for (const auto& constructor : _instanceConstructors)
    if (Instance instance = constructor->TryGetInstance(implementation, *this)) return instance;
  throw InstanceConstructorNotFoundException("no instance constructor found for " + FullName(implementation.Type));
}

void Container::Dispose() {
  _created.End();
  // The size is read again each time, so services built during disposal are disposed too.
  while (_disposed < _built.size()) {
    // What ends here may need a service for the first time, and building that one moves the list's elements.
    size_t place = _disposed++;
    Instance instance = std::move(_built[place]);
    try {
      instance.Dispose();
    } catch (const std::exception& failure) {
      // Logged and not rethrown, so that the remaining services still get disposed.
      Log::Exception("Disposing a service", failure);
    }
    _built[place] = std::move(instance);
  }
}

}  // namespace Core
