#include "engine/render/MaterialValues.h"

namespace Engine {

namespace {

auto PlaceOf(auto& values, PropertyId id) {
  return std::lower_bound(values.begin(), values.end(), id, [](auto& entry, PropertyId i) { return entry.first < i; });
}

}  // namespace

const MaterialValues::Value* MaterialValues::Find(PropertyId id) const {
  auto place = PlaceOf(_values, id);
  return place != _values.end() && place->first == id ? &place->second : nullptr;
}

void MaterialValues::Set(PropertyId id, Value value) {
  auto place = PlaceOf(_values, id);
  if (place != _values.end() && place->first == id)
    place->second = std::move(value);
  else
    _values.emplace(place, id, std::move(value));
}

void MaterialValues::Remove(PropertyId id) {
  auto place = PlaceOf(_values, id);
  if (place != _values.end() && place->first == id) _values.erase(place);
}

}  // namespace Engine
