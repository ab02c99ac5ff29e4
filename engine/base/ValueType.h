#pragma once
#include <typeinfo>

#include "engine/base/Record.h"

namespace Engine {

class Kinds;

/// What a field holds. Each form has its own description below, which shows how to get at the value without
/// knowing its C++ type; a format (JSON, bytes, equality) is one function over these.
enum class ValueForm {
  Flag,
  Integer,
  Enumeration,
  Real,
  Written,  // a value that is kept as it is written: a decimal with its digits, a colour
  Text,
  Bytes,
  Tuple,  // a fixed count of numbers: a vector, a colour
  Record,
  Maybe,        // a value or none
  Polymorphic,  // none, or a record of one of several kinds
  List,
  Map,
  Reference,  // something outside the record, which a Binder finds by its name
};

struct ValueType {
  ValueForm Form;
  size_t Size;
};

/// The whole description of a value whose form is known.
template <class TType>
const TType& As(const ValueType& type) {
  return static_cast<const TType&>(type);
}

struct FlagType : ValueType {
  bool (*Get)(const void* value);
  void (*Set)(void* value, bool flag);
};

struct IntegerType : ValueType {
  int64_t (*Get)(const void* value);
  bool (*Set)(void* value, int64_t number);  // false when the number does not fit
};

struct EnumerationType : IntegerType {
  std::span<const std::string_view> (*Names)();
};

struct RealType : ValueType {
  double (*Get)(const void* value);
  void (*Set)(void* value, double number);
};

struct WrittenType : ValueType {
  std::string (*Get)(const void* value);
  void (*Set)(void* value, std::string_view text);
  bool IsNumber;
};

struct TextType : ValueType {
  std::optional<std::string_view> (*Get)(const void* value);
  void (*Set)(void* value, std::optional<std::string_view> text);
};

struct BytesType : ValueType {
  std::optional<std::span<const uint8_t>> (*Get)(const void* value);
  void (*Set)(void* value, std::optional<std::span<const uint8_t>> bytes);
};

struct TupleType : ValueType {
  const ValueType* Element;
  size_t Count;
};

struct NestedType : ValueType {
  const RecordType& (*Describe)();
};

struct MaybeType : ValueType {
  const ValueType* Value;
  const void* (*Get)(const void* value);  // null for none
  void* (*Make)(void* value);             // a new default value in place of the old one
  void (*Reset)(void* value);
};

struct PolymorphicType : ValueType {
  const Kinds& (*AllKinds)();
  const void* (*Get)(const void* value, const std::type_info*& kind);  // null for none
  void (*Reset)(void* value);
};

struct ListType : ValueType {
  const ValueType* Element;
  bool (*IsNone)(const void* value);
  size_t (*Count)(const void* value);
  const void* (*At)(const void* value, size_t index);
  void (*Reset)(void* value, bool none);
  void* (*Add)(void* value);  // the new element
};

struct MapType : ValueType {
  const ValueType* Key;
  const ValueType* Value;
  bool (*IsNone)(const void* value);
  size_t (*Count)(const void* value);
  void (*Visit)(const void* value, const std::function<void(const void* key, const void* value)>& visit);
  void (*Reset)(void* value, bool none);
  void* (*Add)(void* value, const std::function<void(void* key)>& readKey);  // the new entry's value
};

/// Resolves references by name in a document: a part of a template, another template, an asset. Code that describes a
/// field type of this form derives its own binder and hands it to ReadJson.
class Binder {
public:
  virtual ~Binder() = default;
};

struct ReferenceType : ValueType {
  void (*Bind)(void* value, std::string_view name, Binder& binder);
  bool (*Same)(const void* a, const void* b);
};

/// One field of a record.
struct Field {
  std::string Name;
  size_t Offset;
  const ValueType* Type;

  const void* Of(const void* record) const { return static_cast<const char*>(record) + Offset; }
  void* Of(void* record) const { return static_cast<char*>(record) + Offset; }
};

/// The description of a record: its full name and its fields in the order of their list.
class RecordType {
public:
  std::string Name;
  std::vector<Field> Fields;
  void (*AfterRead)(void* record) = nullptr;  // the record's own AfterRead(), if it has one to fix up its fields

  /// The field of that name or null. Documents mostly follow the order of the list, so the search starts at `next`
  /// and leaves it behind the field found.
  const Field* Find(std::string_view name, size_t& next) const;
};

/// One of the records that a polymorphic field may hold.
struct Kind {
  static constexpr int Untagged = -1;

  const std::type_info* Type;
  const RecordType& (*Describe)();
  int Tag;                     // its tag in the binary form
  void* (*Make)(void* value);  // puts a new record of this kind into the field
};

/// Every record type that a field of one base may hold, with their tags in the binary form. The table is written by
/// hand: self-registering types are dropped when a static library is linked.
class Kinds {
public:
  explicit Kinds(std::string baseName, const std::type_info& base) : _baseName(std::move(baseName)), _base(&base) {}

  const std::string& BaseName() const { return _baseName; }

  /// Each returns null when the table has no such kind.
  const Kind* Find(const std::type_info& type) const;
  const Kind* FindTag(int64_t tag) const;
  const Kind* FindName(std::string_view fullName) const;
  /// The base itself, when it is a kind of its own.
  const Kind* FindBase() const { return Find(*_base); }

  std::span<const Kind> All() const { return _kinds; }

protected:
  std::string _baseName;
  const std::type_info* _base;
  std::vector<Kind> _kinds;
};

/// Whether two values are equal, field by field and element by element.
bool Same(const ValueType& type, const void* a, const void* b);

}  // namespace Engine
