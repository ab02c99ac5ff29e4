/*
 * Merges tables of makers into one and builds a class with the maker found under its exact type.
 */
#include "core/container/InstanceConstructor.h"

#include "engine/base/TypeName.h"

namespace Core {

DictionaryInstanceConstructor::DictionaryInstanceConstructor(std::span<const Table> tables) {
  // A type already present is refused by emplace, whichever table came first.
  for (const Table& table : tables)
    for (const auto& [type, maker] : table)
      if (!_constructors.emplace(type, maker).second)
        throw std::invalid_argument(FullName(type) + " has two constructors");
}

Instance DictionaryInstanceConstructor::TryGetInstance(const Implementation& implementation, Container& container) {
  auto found = _constructors.find(implementation.Type);
  return found == _constructors.end() ? Instance() : found->second(container);
}

}  // namespace Core
