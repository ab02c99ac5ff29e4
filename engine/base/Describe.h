/*
 * Turns C++ types into tables of functions that read and write values through void pointers, so
 * that code without templates can walk them. DESCRIBE gives a record a Describe() whose static
 * RecordType is built on first use by MakeRecordType, from the field names, their offsets and the
 * ValueTypeOf each field's type. ValueTypeOf chooses a form at compile time and calls itself for
 * elements, keys and pointed-to types. KindsOf adds the subtypes of a base, each with its
 * description and a function that creates it in place.
 */
#pragma once
// Reflection for records. Included by the .cpp files that define records, and by nothing else.

#include "engine/base/Color.h"
#include "engine/base/EnumNames.h"
#include "engine/base/TypeName.h"
#include "engine/base/ValueType.h"

namespace Engine {

/// Lets records hold a type that this file does not know: specialise it with a static `const ValueType& Get()`.
template <class T>
struct OwnValueType;

/// Colours are texts such as "#FF8000".
template <>
struct OwnValueType<Color> {
  static const ValueType& Get();
};

/// The table of the subtypes (kinds) of a polymorphic base. The base declares `static const KindsOf<IItemComponent>&
/// AllKinds();`, and its .cpp lists them, each with its tag in the binary form if it has one:
///
///   const KindsOf<IItemComponent>& IItemComponent::AllKinds() {
///     static const auto kinds = KindsOf<IItemComponent>().Add<AttachComponent>(0).Add<BeltComponent>(1);
///     return kinds;
///   }
///
/// Fields hold the base as a std::shared_ptr, or by value when it has a member Emplace<TKind>().
template <class TBase>
class KindsOf : public Kinds {
public:
  KindsOf() : Kinds(FullName<TBase>(), typeid(TBase)) {}

  template <class TKind>
  KindsOf& Add(int tag = Kind::Untagged) {
    // The stored function puts a fresh TKind into the holder that value points to: the TBase
    // itself if it has Emplace, otherwise a std::shared_ptr<TBase>. It returns the address as that
    // of a TKind, not of its base part, because field offsets are measured from there. Describe is
    // kept as a pointer and not called here.
    _kinds.push_back({&typeid(TKind), &TKind::Describe, tag, [](void* value) -> void* {
                        if constexpr (requires(TBase & holder) { holder.template Emplace<TKind>(); }) {
                          return &static_cast<TBase*>(value)->template Emplace<TKind>();
                        } else {
                          auto record = std::make_shared<TKind>();
                          *static_cast<std::shared_ptr<TBase>*>(value) = record;
                          return record.get();
                        }
                      }});
    return *this;
  }
};

namespace Detail {

template <class T, template <class...> class TTemplate>
inline constexpr bool IsA = false;
template <class... A, template <class...> class TTemplate>
inline constexpr bool IsA<TTemplate<A...>, TTemplate> = true;

// OwnValueType is declared without a body, so this holds just for types with a specialisation.
template <class T>
concept IsOwn = requires {
  OwnValueType<T>::Get();
};
// The exact return type matters: a kind inherits AllKinds() from its base, but that returns the
// KindsOf of the base, so the kind itself does not count as polymorphic.
template <class T>
concept IsPolymorphic = requires {
  { T::AllKinds() } -> std::same_as<const KindsOf<T>&>;
};
template <class T>
concept IsRecord = requires {
  T::Describe();
};
template <class T>
concept IsWritten = requires(const T& value) {
  T::Parse(std::string_view());
  value.ToString();
};
template <class T>
concept CanBeNone = requires(const T& value) {
  value.IsNone();
};
template <class T>
concept IsText = requires(const T& value) {
  { value.View() } -> std::same_as<std::string_view>;
  value.IsNone();
};
template <class T>
concept IsMap = requires {
  typename T::mapped_type;
};
template <class T>
concept IsList = requires(T& value) {
  value.emplace_back();
};

template <class T>
inline constexpr bool IsVector = false;
template <glm::length_t Length, class T>
inline constexpr bool IsVector<glm::vec<Length, T>> = true;
template <>
inline constexpr bool IsVector<glm::quat> = true;

// No type check happens here: the address has to be that of a T.
template <class T>
const T& In(const void* value) {
  return *static_cast<const T*>(value);
}
template <class T>
T& In(void* value) {
  return *static_cast<T*>(value);
}

template <class T>
int64_t GetInteger(const void* value) {
  return static_cast<int64_t>(In<T>(value));
}

template <class T, class TNumber>
bool SetInteger(void* value, int64_t number) {
  // An unsigned 64-bit number above INT64_MAX has no int64_t form, so such types are refused when
  // compiling.
  static_assert(sizeof(T) < 8 || std::is_signed_v<TNumber>);
  // A number out of range leaves the value as it was: 300 for a uint8_t returns false. An
  // enumeration is checked against its underlying type, so a number without a name passes.
  if (number < int64_t(std::numeric_limits<TNumber>::min()) || number > int64_t(std::numeric_limits<TNumber>::max()))
    return false;
  In<T>(value) = T(number);
  return true;
}

template <class T>
bool IsNone(const void* value) {
  if constexpr (CanBeNone<T>) return In<T>(value).IsNone();
  return false;
}

// Where T has no none state, none and empty come out the same.
template <class T>
void Reset(void* value, bool none) {
  if constexpr (CanBeNone<T>)
    In<T>(value) = none ? T(nullptr) : T();
  else
    In<T>(value) = T();
}

// If insert_or_assign finds the key already present, it replaces the entry with a default one, so
// nothing of the earlier entry is left in it.
template <class T>
auto& PutEntry(T& map, typename T::key_type key) {
  // A map that keeps its order would search all entries for each new one.
  if constexpr (requires { map.Append(key); })
    return map.Append(std::move(key));
  else
    return map.insert_or_assign(std::move(key), typename T::mapped_type()).first->second;
}

}  // namespace Detail

/// The description of a C++ type.
template <class T>
const ValueType& ValueTypeOf() {
  using namespace Detail;
  // The first branch that holds wins, so their order counts. A specialisation comes first: Color
  // also has Parse and ToString and would otherwise be taken by IsWritten. Flags stand before
  // integers because std::is_integral_v is true for bool, and byte lists before other lists. A
  // std::vector<CurveKey> falls through to IsList, and its element type is then found as a record.
  if constexpr (IsOwn<T>) {
    return OwnValueType<T>::Get();
  } else if constexpr (std::is_same_v<T, bool>) {
    static constexpr FlagType type{{ValueForm::Flag, sizeof(T)},
                                   [](const void* value) { return In<bool>(value); },
                                   [](void* value, bool flag) { In<bool>(value) = flag; }};
    return type;
  } else if constexpr (std::is_enum_v<T>) {
    static constexpr EnumerationType type{
        {{ValueForm::Enumeration, sizeof(T)}, GetInteger<T>, SetInteger<T, std::underlying_type_t<T>>}, EnumNames<T>};
    return type;
  } else if constexpr (std::is_integral_v<T>) {
    static constexpr IntegerType type{{ValueForm::Integer, sizeof(T)}, GetInteger<T>, SetInteger<T, T>};
    return type;
  } else if constexpr (std::is_floating_point_v<T>) {
    static constexpr RealType type{{ValueForm::Real, sizeof(T)},
                                   [](const void* value) { return double(In<T>(value)); },
                                   [](void* value, double number) { In<T>(value) = T(number); }};
    return type;
  } else if constexpr (std::is_same_v<T, std::string>) {
    // A std::string has no none state: a missing text is stored as "" and reads back as an empty
    // one.
    static constexpr TextType type{
        {ValueForm::Text, sizeof(T)},
        [](const void* value) { return std::optional<std::string_view>(In<T>(value)); },
        [](void* value, std::optional<std::string_view> text) { In<T>(value) = text.value_or(""); }};
    return type;
  } else if constexpr (IsText<T>) {
    static constexpr TextType type{
        {ValueForm::Text, sizeof(T)},
        [](const void* value) { return IsNone<T>(value) ? std::nullopt : std::optional(In<T>(value).View()); },
        [](void* value, std::optional<std::string_view> text) { In<T>(value) = text ? T(*text) : T(); }};
    return type;
  } else if constexpr (IsWritten<T>) {
    // Parse finishes before the assignment, so a text that makes it throw leaves the old value in
    // place.
    static constexpr WrittenType type{{ValueForm::Written, sizeof(T)},
                                      [](const void* value) { return In<T>(value).ToString(); },
                                      [](void* value, std::string_view text) { In<T>(value) = T::Parse(text); },
                                      true};
    return type;
  } else if constexpr (IsVector<T>) {
    using Number = typename T::value_type;
    // The count follows from the sizes: three floats take 12 bytes, and 12 / 4 = 3. This type is
    // const and not constexpr because ValueTypeOf is a call made at run time, on first use.
    static const TupleType type{{ValueForm::Tuple, sizeof(T)}, &ValueTypeOf<Number>(), sizeof(T) / sizeof(Number)};
    return type;
  } else if constexpr (IsRecord<T>) {
    // Describe is referred to, not called. A record that holds a list of itself would otherwise
    // enter the initialisation of its own static description again.
    static constexpr NestedType type{{ValueForm::Record, sizeof(T)}, &T::Describe};
    return type;
  } else if constexpr (IsPolymorphic<T>) {
    static constexpr PolymorphicType type{
        {ValueForm::Polymorphic, sizeof(T)},
        []() -> const Kinds& { return T::AllKinds(); },
        [](const void* value, const std::type_info*& kind) { return In<T>(value).Get(kind); },
        [](void* value) { In<T>(value) = T(); }};
    return type;
  } else if constexpr (IsA<T, std::shared_ptr>) {
    using Pointed = typename T::element_type;
    if constexpr (IsPolymorphic<Pointed>) {
      static constexpr PolymorphicType type{{ValueForm::Polymorphic, sizeof(T)},
                                            []() -> const Kinds& { return Pointed::AllKinds(); },
                                            [](const void* value, const std::type_info*& kind) -> const void* {
                                              const Pointed* record = In<T>(value).get();
                                              // For null, kind is left untouched.
                                              if (!record) return nullptr;
                                              kind = &typeid(*record);
                                              // Gives the start of the whole object, which can
                                              // differ from the address of its Pointed part; the
                                              // offsets in the kind's description are measured
                                              // from there.
                                              return dynamic_cast<const void*>(record);
                                            },
                                            [](void* value) { In<T>(value).reset(); }};
      return type;
    } else {
      static const MaybeType type{{ValueForm::Maybe, sizeof(T)},
                                  &ValueTypeOf<Pointed>(),
                                  [](const void* value) -> const void* { return In<T>(value).get(); },
                                  [](void* value) -> void* {
                                    // A new object replaces the pointer instead of being written
                                    // through it, so other owners of the old object see no change.
                                    In<T>(value) = std::make_shared<Pointed>();
                                    return In<T>(value).get();
                                  },
                                  [](void* value) { In<T>(value).reset(); }};
      return type;
    }
  } else if constexpr (IsA<T, std::optional>) {
    static const MaybeType type{
        {ValueForm::Maybe, sizeof(T)},
        &ValueTypeOf<typename T::value_type>(),
        [](const void* value) -> const void* { return In<T>(value) ? &*In<T>(value) : nullptr; },
        [](void* value) -> void* { return &In<T>(value).emplace(); },
        [](void* value) { In<T>(value).reset(); }};
    return type;
  } else if constexpr (IsMap<T>) {
    using Key = typename T::key_type;
    static const MapType type{{ValueForm::Map, sizeof(T)},
                              &ValueTypeOf<Key>(),
                              &ValueTypeOf<typename T::mapped_type>(),
                              IsNone<T>,
                              [](const void* value) { return In<T>(value).size(); },
                              [](const void* value, const std::function<void(const void*, const void*)>& visit) {
                                for (const auto& [key, entry] : In<T>(value)) visit(&key, &entry);
                              },
                              Reset<T>,
                              [](void* value, const std::function<void(void*)>& readKey) -> void* {
                                // The key is complete before the map is touched, since a key in a
                                // standard map cannot be changed. If readKey throws, no entry is
                                // left behind.
                                Key key{};
                                readKey(&key);
                                return &PutEntry(In<T>(value), std::move(key));
                              }};
    return type;
  } else if constexpr (IsList<T> && std::is_same_v<typename T::value_type, uint8_t>) {
    static constexpr BytesType type{{ValueForm::Bytes, sizeof(T)},
                                    [](const void* value) -> std::optional<std::span<const uint8_t>> {
                                      // Missing bytes and zero bytes stay apart if T can be none.
                                      // The span points into the value, so a change to the value
                                      // can invalidate it.
                                      if (IsNone<T>(value)) return {};
                                      return std::span<const uint8_t>(In<T>(value).data(), In<T>(value).size());
                                    },
                                    [](void* value, std::optional<std::span<const uint8_t>> bytes) {
                                      Reset<T>(value, !bytes);
                                      if (bytes) In<T>(value).assign(bytes->begin(), bytes->end());
                                    }};
    return type;
  } else if constexpr (IsList<T>) {
    using Element = typename T::value_type;
    static_assert(!std::is_same_v<Element, bool>, "a list of flags hands out no addresses");
    // An address from emplace_back is good until the next one is added, since a growing
    // std::vector moves its elements.
    static const ListType type{{ValueForm::List, sizeof(T)},
                               &ValueTypeOf<Element>(),
                               IsNone<T>,
                               [](const void* value) { return In<T>(value).size(); },
                               [](const void* value, size_t index) -> const void* { return &In<T>(value)[index]; },
                               Reset<T>,
                               [](void* value) -> void* { return &In<T>(value).emplace_back(); }};
    return type;
  } else {
    // IsOwn<T> is false in this branch, but it depends on T, so the assertion fires when an
    // unsupported type is used and not before.
    static_assert(IsOwn<T>, "a record cannot hold this type yet: specialise OwnValueType");
  }
}

/// Whether two values hold the same, field by field.
template <class T>
bool Same(const T& a, const T& b) {
  return Same(ValueTypeOf<T>(), &a, &b);
}

namespace Detail {

std::vector<std::string> SplitNames(std::string_view fieldNames);

/// Throws when the fields leave a hole of 8 bytes or more: a member was forgotten in RECORD.
void CheckListing(const RecordType& type, size_t begin, size_t end);

// Builds the description from a default-constructed probe, whose field addresses yield the
// offsets. For CurveKey these are 0, 4, 8 and 12, and with a size of 16 CheckListing finds no
// hole. In a polymorphic record that check starts behind the pointer to the virtual table.
template <class T>
RecordType MakeRecordType() {
  RecordType type;
  type.Name = FullName<T>();
  T probe{};
  std::vector<std::string> names = SplitNames(T::FieldNames);
  // The fold over the comma runs from left to right, so the current count of Fields picks the name
  // for the field at hand. FieldNames has to list them in the order in which VisitFields passes
  // them.
  probe.VisitFields([&]<class... TField>(TField&... fields) {
    (type.Fields.push_back({names[type.Fields.size()],
                            size_t(reinterpret_cast<const char*>(&fields) - reinterpret_cast<const char*>(&probe)),
                            &ValueTypeOf<TField>()}),
     ...);
  });
  if constexpr (requires { probe.AfterRead(); }) type.AfterRead = [](void* record) { In<T>(record).AfterRead(); };
  // Components have members of their own beside the fields that a template sets, and say so.
  if constexpr (!requires { T::HasOtherMembers; } && !std::is_empty_v<T>)
    CheckListing(type, std::is_polymorphic_v<T> ? sizeof(void*) : 0, sizeof(T));
  return type;
}

}  // namespace Detail
}  // namespace Engine

/// Defines a record's Describe(). Use it once, in the record's .cpp.
#define DESCRIBE(...)                                                                         \
  const ::Engine::RecordType& __VA_ARGS__::Describe() {                                       \
    static const ::Engine::RecordType type = ::Engine::Detail::MakeRecordType<__VA_ARGS__>(); \
    return type;                                                                              \
  }
