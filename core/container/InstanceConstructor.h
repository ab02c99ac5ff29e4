#pragma once
#include "core/container/Instance.h"

namespace Core {

class Container;

/// Builds an object, resolving its constructor's parameters from a container.
using Maker = std::function<Instance(Container&)>;

/// A class that can be built, and how it builds itself.
struct Implementation {
  std::type_index Type;
  Instance (*Make)(Container&);
};

/// One strategy for building objects. A container tries its strategies in order until one returns an instance.
class InstanceConstructor {
public:
  virtual ~InstanceConstructor() = default;

  /// A new object of exactly this class, or an empty Instance when the next strategy has to be tried.
  virtual Instance TryGetInstance(const Implementation& implementation, Container& container) = 0;
};

/// Builds the classes of one or more tables. No scene uses it.
class DictionaryInstanceConstructor : public InstanceConstructor {
public:
  using Table = std::unordered_map<std::type_index, Maker>;

  /// Throws when a class is in two tables.
  explicit DictionaryInstanceConstructor(std::span<const Table> tables);
  Instance TryGetInstance(const Implementation& implementation, Container& container) override;

private:
  Table _constructors;
};

/// Builds every class, by its one constructor.
class ReflectionInstanceConstructor : public InstanceConstructor {
public:
  Instance TryGetInstance(const Implementation& implementation, Container& container) override {
    return implementation.Make(container);
  }
};

}  // namespace Core
