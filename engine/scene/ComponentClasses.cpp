/*
 * Keeps the component classes in two tables: one owns the entries by name, the other points to
 * them by type. Add fills both, and the class lookups return pointers to the entries, which stay
 * valid because a std::map does not move its nodes.
 */
#include "engine/scene/ComponentClasses.h"

namespace Engine {
namespace {

std::map<std::string, ComponentClass, std::less<>>& ByName() {
  static std::map<std::string, ComponentClass, std::less<>> classes;
  return classes;
}

std::unordered_map<std::type_index, const ComponentClass*>& ByType() {
  static std::unordered_map<std::type_index, const ComponentClass*> classes;
  return classes;
}

/// "_text" and "Text" are the same field.
std::string_view WithoutUnderscore(std::string_view name) { return name.starts_with('_') ? name.substr(1) : name; }

// Only the first letter ignores case: "_text" matches "Text" but not "TEXT". A lone underscore
// matches nothing.
bool IsSameField(std::string_view a, std::string_view b) {
  a = WithoutUnderscore(a);
  b = WithoutUnderscore(b);
  return !a.empty() && !b.empty() && std::tolower(a[0]) == std::tolower(b[0]) && a.substr(1) == b.substr(1);
}

}  // namespace

const Field* ComponentClass::FindField(std::string_view name) const {
  const std::vector<Field>& fields = Describe().Fields;
  auto found = std::ranges::find_if(fields, [&](const Field& field) { return IsSameField(field.Name, name); });
  return found == fields.end() ? nullptr : &*found;
}

void ComponentClasses::Add(ComponentClass added) {
  // An existing entry is kept, so adding the same type twice is harmless, while another type of
  // that name throws before ByType changes.
  auto [entry, isNew] = ByName().emplace(added.Name, added);
  if (!isNew && entry->second.Type != added.Type)
    throw std::logic_error(fmt::format("there are two component classes of the name {}", added.Name));
  ByType()[added.Type] = &entry->second;
}

const ComponentClass* ComponentClasses::Find(std::string_view name) {
  auto found = ByName().find(name);
  return found == ByName().end() ? nullptr : &found->second;
}

const ComponentClass* ComponentClasses::Find(const Component& component) {
  // typeid gives the object's dynamic type, so a class derived from a registered one is not found
  // through its base.
  auto found = ByType().find(typeid(component));
  return found == ByType().end() ? nullptr : found->second;
}

const ComponentClass* ComponentClasses::FindInObject(std::string_view field) {
  // The search runs in name order, which decides when several classes have the field.
  for (auto& [name, known] : ByName())
    if (known.IsInObject && known.FindField(field)) return &known;
  return nullptr;
}

}  // namespace Engine
