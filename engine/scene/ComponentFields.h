#pragma once
// Copying and validation of a component's fields for templates, including references nested in lists and records.

#include "engine/base/Describe.h"
#include "engine/base/Json.h"
#include "engine/scene/Optional.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

/// Maps the objects and components of a tree to those of its copy.
class CopiedParts {
public:
  void Add(const Mortal& original, Mortal& copy) { _copies.emplace(&original, &copy); }

  /// The copy of a part, or the part itself when it lies outside the tree.
  template <class T>
  Handle<T> Of(const Handle<T>& part) const {
    auto copy = _copies.find(part.Get());
    return copy == _copies.end() ? part : Handle<T>(static_cast<T*>(copy->second));
  }

private:
  std::unordered_map<const Mortal*, Mortal*> _copies;
};

namespace Detail {

template <class T>
constexpr bool IsPartHandle = IsA<T, Handle>;
template <class T>
constexpr bool IsOptionalReference = IsA<T, Optional>;
template <class T>
concept IsRecordList = IsList<T> && !std::is_same_v<T, std::string>;

/// Copies a field; references into the copied tree are remapped to the copies.
template <class T>
void CopyField(T& to, const T& from, const CopiedParts& parts) {
  if constexpr (IsPartHandle<T>) {
    to = parts.Of(from);
  } else if constexpr (IsOptionalReference<T>) {
    CopyField(to.Value(), from.Value(), parts);
  } else if constexpr (IsRecordList<T>) {
    to.clear();
    for (const auto& element : from) CopyField(to.emplace_back(), element, parts);
  } else if constexpr (IsRecord<T>) {
    to.VisitFields([&](auto&... copies) {
      const_cast<T&>(from).VisitFields([&](auto&... originals) { (CopyField(copies, originals, parts), ...); });
    });
  } else {
    to = from;
  }
}

template <class T>
void ExpectReferences(const T& value, std::string_view name);

/// Throws when a reference that is not Optional is null.
template <class T>
void ExpectReferences(const T& value) {
  if constexpr (IsPartHandle<T> || std::is_pointer_v<T>) {
    if (!value) throw JsonError("this reference must lead somewhere");
  } else if constexpr (IsRecordList<T>) {
    for (size_t i = 0; i < value.size(); i++) ExpectReferences(value[i], fmt::format("[{}]", i));
  } else if constexpr (IsRecord<T>) {
    const_cast<T&>(value).VisitFields([](const auto&... fields) {
      const RecordType& type = T::Describe();
      size_t index = 0;
      (ExpectReferences(fields, type.Fields[index++].Name), ...);
    });
  }
}

template <class T>
void ExpectReferences(const T& value, std::string_view name) {
  ReadInside(name, [&] { ExpectReferences(value); });
}

}  // namespace Detail
}  // namespace Engine
