/*
 * Looks up fields and kinds in description tables and compares two values through those
 * descriptions, without knowing their C++ types. Same switches on the form and calls itself for
 * whatever a tuple, record, list, map or optional value contains, so nested values are compared to
 * any depth. Both pointers must address values of the described type, since As casts unchecked.
 * For text, bytes, lists and maps, none and empty differ.
 */
#include "engine/base/ValueType.h"

namespace Engine {

// With fields A, B, C and `next` at 2, the search goes C, A, B; finding A leaves `next` at 1.
// After the last field `next` equals the size, and the remainder wraps it to 0. A failed search
// leaves it unchanged.
const Field* RecordType::Find(std::string_view name, size_t& next) const {
  for (size_t i = 0; i < Fields.size(); i++) {
    size_t index = (next + i) % Fields.size();
    if (Fields[index].Name != name) continue;
    next = index + 1;
    return &Fields[index];
  }
  return nullptr;
}

const Kind* Kinds::Find(const std::type_info& type) const {
  // Comparing addresses nearly always settles it and is much cheaper than comparing names.
  for (const Kind& kind : _kinds)
    if (kind.Type == &type) return &kind;
  // One type can have several type_info objects when shared libraries are loaded, so a miss by
  // address isn't final.
  for (const Kind& kind : _kinds)
    if (*kind.Type == type) return &kind;
  return nullptr;
}

// Kinds may share the Untagged value, so looking up -1 finds nothing instead of the first of them.
const Kind* Kinds::FindTag(int64_t tag) const {
  for (const Kind& kind : _kinds)
    if (kind.Tag == tag && tag != Kind::Untagged) return &kind;
  return nullptr;
}

const Kind* Kinds::FindName(std::string_view fullName) const {
  for (const Kind& kind : _kinds)
    if (kind.Describe().Name == fullName) return &kind;
  return nullptr;
}

namespace {

bool SameRecord(const RecordType& record, const void* a, const void* b) {
  return std::ranges::all_of(record.Fields,
                             [&](const Field& field) { return Same(*field.Type, field.Of(a), field.Of(b)); });
}

bool SameList(const ListType& list, const void* a, const void* b) {
  size_t count = list.Count(a);
  if (list.IsNone(a) != list.IsNone(b) || count != list.Count(b)) return false;
  for (size_t i = 0; i < count; i++)
    if (!Same(*list.Element, list.At(a, i), list.At(b, i))) return false;
  return true;
}

bool SameMap(const MapType& map, const void* a, const void* b) {
  if (map.IsNone(a) != map.IsNone(b) || map.Count(a) != map.Count(b)) return false;
  std::vector<std::pair<const void*, const void*>> entries;
  map.Visit(a, [&](const void* key, const void* value) { entries.emplace_back(key, value); });
  size_t next = 0;
  bool same = true;
  // Entries are paired in visiting order, so equal maps must yield equal keys in the same order.
  // The counts compared above keep `next` within `entries`.
  map.Visit(b, [&](const void* key, const void* value) {
    auto [otherKey, otherValue] = entries[next++];
    same = same && Same(*map.Key, otherKey, key) && Same(*map.Value, otherValue, value);
  });
  return same;
}

bool SamePolymorphic(const PolymorphicType& type, const void* a, const void* b) {
  const std::type_info* kindOfA = nullptr;
  const std::type_info* kindOfB = nullptr;
  const void* recordA = type.Get(a, kindOfA);
  const void* recordB = type.Get(b, kindOfB);
  // Settles two nones and a shared record before the kinds are dereferenced.
  if (recordA == recordB) return true;
  if (!recordA || !recordB || *kindOfA != *kindOfB) return false;
  const Kind* kind = type.AllKinds().Find(*kindOfA);
  return kind && SameRecord(kind->Describe(), recordA, recordB);
}

}  // namespace

bool Same(const ValueType& type, const void* a, const void* b) {
  switch (type.Form) {
    case ValueForm::Flag:
      return As<FlagType>(type).Get(a) == As<FlagType>(type).Get(b);
    case ValueForm::Integer:
    case ValueForm::Enumeration:
      return As<IntegerType>(type).Get(a) == As<IntegerType>(type).Get(b);
    case ValueForm::Real:
      return As<RealType>(type).Get(a) == As<RealType>(type).Get(b);
    case ValueForm::Written:
      return As<WrittenType>(type).Get(a) == As<WrittenType>(type).Get(b);
    case ValueForm::Text:
      return As<TextType>(type).Get(a) == As<TextType>(type).Get(b);
    case ValueForm::Bytes: {
      auto bytesA = As<BytesType>(type).Get(a);
      auto bytesB = As<BytesType>(type).Get(b);
      return bytesA && bytesB ? std::ranges::equal(*bytesA, *bytesB) : !bytesA && !bytesB;
    }
    case ValueForm::Tuple: {
      const auto& tuple = As<TupleType>(type);
      for (size_t i = 0; i < tuple.Count; i++) {
        // Elements lie back to back: with a size of 4, the third starts at byte 8.
        size_t offset = i * tuple.Element->Size;
        if (!Same(*tuple.Element, static_cast<const char*>(a) + offset, static_cast<const char*>(b) + offset))
          return false;
      }
      return true;
    }
    case ValueForm::Record:
      return SameRecord(As<NestedType>(type).Describe(), a, b);
    case ValueForm::Maybe: {
      const auto& maybe = As<MaybeType>(type);
      const void* valueA = maybe.Get(a);
      const void* valueB = maybe.Get(b);
      // With at least one null, the pointers are equal only if both are.
      return valueA && valueB ? Same(*maybe.Value, valueA, valueB) : valueA == valueB;
    }
    case ValueForm::Polymorphic:
      return SamePolymorphic(As<PolymorphicType>(type), a, b);
    case ValueForm::List:
      return SameList(As<ListType>(type), a, b);
    case ValueForm::Map:
      return SameMap(As<MapType>(type), a, b);
    case ValueForm::Reference:
      return As<ReferenceType>(type).Same(a, b);
  }
  return false;
}

}  // namespace Engine
