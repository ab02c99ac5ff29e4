#pragma once
// Records as JSON text: the form of configuration documents, object templates and stored settings.
//
// A record is an object with a member for each field, by the field's name. Members that the record lacks are ignored,
// and fields without a member keep their defaults. A record of several kinds names its own in "$type", first of all.
// Enumerations are written as numbers, as map keys by name; both forms are read everywhere.

#include "engine/base/Describe.h"
#include "engine/base/Json.h"

namespace Engine {

/// Which records of a JSON text name their type.
enum class NameTypes {
  WhereNeeded,  // the kinds of a polymorphic field
  AtRoot,       // and the outermost record, as a configuration document must
  Everywhere,   // every object
};

/// Fills a value from JSON. References are found by the binder; without one a record may hold none.
void ReadJson(const ValueType& type, void* value, Json json, Binder* binder = nullptr);
void ReadJson(const RecordType& type, void* record, Json json, Binder* binder = nullptr);

std::string WriteJson(const ValueType& type, const void* value, NameTypes names = NameTypes::WhereNeeded);
std::string WriteJson(const RecordType& type, const void* record, NameTypes names = NameTypes::WhereNeeded);

template <class T>
T FromJson(std::string_view text) {
  JsonDocument document(text);
  T value{};
  ReadJson(ValueTypeOf<T>(), &value, document.Root());
  return value;
}

template <class T>
std::string ToJson(const T& value, NameTypes names = NameTypes::WhereNeeded) {
  return WriteJson(ValueTypeOf<T>(), &value, names);
}

}  // namespace Engine
