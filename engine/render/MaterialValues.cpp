/*
 * Keeps the values in a vector sorted by id, with at most one entry per id. Finding, setting and
 * removing share one binary search, which yields either the entry itself or the place where it
 * belongs.
 */
#include "engine/render/MaterialValues.h"

namespace Engine {

namespace {

auto LowerBound(auto& values, PropertyId id) {
  return std::lower_bound(values.begin(), values.end(), id, [](auto& entry, PropertyId i) { return entry.first < i; });
}

}  // namespace

// The pointer leads into the vector, so a later `Set`, `Remove` or `Clear` can invalidate it.
const MaterialValues::Value* MaterialValues::Find(PropertyId id) const {
  auto found = LowerBound(_values, id);
  return found != _values.end() && found->first == id ? &found->second : nullptr;
}

void MaterialValues::Set(PropertyId id, Value value) {
  auto found = LowerBound(_values, id);
  if (found != _values.end() && found->first == id)
    found->second = std::move(value);
  else
    _values.emplace(found, id, std::move(value));
}

void MaterialValues::Remove(PropertyId id) {
  auto found = LowerBound(_values, id);
  if (found != _values.end() && found->first == id) _values.erase(found);
}

}  // namespace Engine
