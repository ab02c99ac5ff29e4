#pragma once
#include <typeinfo>

#include "engine/assets/PartOf.h"

namespace Engine {

class Component;
class ObjectTemplate;

namespace Detail {
/// The matching component on the root object of a template. Throws when there is none.
const Component& TopComponent(const ObjectTemplate& whole, const std::type_info& type,
                              bool (*fits)(const Component& component));
}  // namespace Detail

/// A component class can be loaded as an asset: it denotes the template whose root object has such a component.
template <std::derived_from<Component> T>
struct PartOf<T> {
  using Whole = ObjectTemplate;
  static const T* Find(const ObjectTemplate& whole, std::string_view) {
    return &dynamic_cast<const T&>(Detail::TopComponent(
        whole, typeid(T), [](const Component& component) { return dynamic_cast<const T*>(&component) != nullptr; }));
  }
};

}  // namespace Engine
