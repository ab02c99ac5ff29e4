/*
 * Fills C++ values from JSON, guided by type descriptions instead of code for each type.
 * Reader::Read switches on the form of the type and calls itself for elements, entries and fields,
 * so the description and the JSON are walked together. Errors leave as JsonError, and each list,
 * map or record on the way out adds its part of the place. Values are written directly into the
 * target, so after an error it may be partly filled.
 */
#include "engine/base/JsonRecords.h"
#include "engine/base/ReadNumber.h"

namespace Engine {

namespace {

// Limits how deep records may nest, since each level uses the call stack.
constexpr int MostNested = 200;

/// Runs code that knows nothing of JSON, and rethrows its errors as JsonError.
template <class TPiece>
void Judge(TPiece&& piece) {
  try {
    piece();
  } catch (const JsonError&) {
    // A JsonError passes unchanged, so a place it already carries is not lost.
    throw;
  } catch (const std::exception& error) {
    throw JsonError(error.what());
  }
}

/// One pass over a JSON value along the description of the type it is read into.
class Reader {
public:
  explicit Reader(Binder* binder) : _binder(binder) {}

  void Read(const ValueType& type, void* value, Json json);
  void ReadRecord(const RecordType& type, void* record, Json json);

private:
  void ReadEnumeration(const EnumerationType& type, void* value, Json json);
  void ReadTuple(const TupleType& type, void* value, Json json);
  void ReadPolymorphic(const PolymorphicType& type, void* value, Json json);
  void ReadList(const ListType& type, void* value, Json json);
  void ReadMap(const MapType& type, void* value, Json json);

  Binder* _binder;
  // How many records are open at the moment.
  int _nested = 0;
};

void SetInteger(const IntegerType& type, void* value, int64_t number) {
  // Set reports whether the number fits the target type; a number that does not fit becomes an
  // error.
  if (!type.Set(value, number)) throw JsonError(fmt::format("{} is out of range", number));
}

/// The number of an enumerator or of a map's key, written as its name or in digits.
int64_t ParseNumber(const ValueType& type, std::string_view text) {
  if (type.Form == ValueForm::Enumeration) {
    auto names = As<EnumerationType>(type).Names();
    // The position of a name is the enumerator's number, so the third name gives 2. Empty text
    // must not match an empty entry in the table.
    if (auto found = std::ranges::find(names, text); found != names.end() && !text.empty())
      return found - names.begin();
  }
  // Digits are accepted for enumerations too, which lets a number without a name be read back.
  if (auto number = ReadNumber<int64_t>(text)) return *number;
  throw JsonError(fmt::format("\"{}\" is not known here", text));
}

void ReadKey(const ValueType& type, void* key, std::string_view name) {
  // Keys that are not text are integers or enumerations, which both are set as integers.
  if (type.Form == ValueForm::Text)
    As<TextType>(type).Set(key, name);
  else
    SetInteger(As<IntegerType>(type), key, ParseNumber(type, name));
}

void ReadReal(const RealType& type, void* value, Json json) {
  double number = json.AsNumber();
  // Checked before the conversion, because a double beyond the range of float has no defined value
  // as a float.
  if (type.Size == sizeof(float) && std::abs(number) > std::numeric_limits<float>::max())
    throw JsonError(fmt::format("{} is out of range", json.AsDigits()));
  type.Set(value, number);
}

/// A number without its exponent: 1.5E-03 is 0.0015.
std::string WriteOut(std::string_view number) {
  size_t mark = number.find_first_of("eE");
  if (mark == std::string_view::npos) return std::string(number);
  constexpr int Most = 99;  // far more digits than a Decimal has
  // The limit keeps a huge exponent from producing a huge string of zeros.
  int exponent = std::clamp(std::atoi(std::string(number.substr(mark + 1)).c_str()), -Most, Most);
  std::string digits(number.substr(0, mark));
  std::string sign = digits.starts_with('-') ? "-" : "";
  // The sign is set aside so that positions count from the first digit.
  digits.erase(0, sign.size());
  size_t point = std::min(digits.find('.'), digits.size());
  if (point < digits.size()) digits.erase(point, 1);
  int place = int(point) + exponent;  // the new position of the decimal point
  // For 1.5E-03 the digits are "15" and place is 1 - 3 = -2, so three zeros go in front: "00015".
  // The point then goes in after the first zero, which gives "0.0015".
  if (place <= 0) digits.insert(0, size_t(1 - place), '0');
  place = std::max(place, 1);
  // The point lies at or past the last digit, so zeros fill the gap: 1.5E3 has place 4 and becomes
  // "1500".
  if (place >= int(digits.size())) return sign + digits.append(size_t(place) - digits.size(), '0');
  return sign + digits.insert(size_t(place), ".");
}

void ReadWritten(const WrittenType& type, void* value, Json json) {
  std::string text = type.IsNumber ? WriteOut(json.AsDigits()) : std::string(json.AsText());
  // The setter gets plain text and may throw any standard exception, which Judge turns into a
  // JsonError.
  Judge([&] { type.Set(value, text); });
}

void Reader::Read(const ValueType& type, void* value, Json json) {
  switch (type.Form) {
    case ValueForm::Flag:
      return As<FlagType>(type).Set(value, json.AsFlag());
    case ValueForm::Integer:
      return SetInteger(As<IntegerType>(type), value, json.AsInteger());
    case ValueForm::Enumeration:
      return ReadEnumeration(As<EnumerationType>(type), value, json);
    case ValueForm::Real:
      return ReadReal(As<RealType>(type), value, json);
    case ValueForm::Written:
      return ReadWritten(As<WrittenType>(type), value, json);
    case ValueForm::Text:
      // Null is passed on as "no text", apart from an empty text.
      return As<TextType>(type).Set(value, json.IsNull() ? std::nullopt : std::optional(json.AsText()));
    case ValueForm::Bytes:
      throw JsonError("bytes have no JSON form");
    case ValueForm::Tuple:
      return ReadTuple(As<TupleType>(type), value, json);
    case ValueForm::Record:
      // Null leaves a nested record as it is, with its defaults.
      if (!json.IsNull()) ReadRecord(As<NestedType>(type).Describe(), value, json);
      return;
    case ValueForm::Maybe:
      if (json.IsNull()) return As<MaybeType>(type).Reset(value);
      // Make provides the inner value first, and Read then fills it in place.
      return Read(*As<MaybeType>(type).Value, As<MaybeType>(type).Make(value), json);
    case ValueForm::Polymorphic:
      return ReadPolymorphic(As<PolymorphicType>(type), value, json);
    case ValueForm::List:
      return ReadList(As<ListType>(type), value, json);
    case ValueForm::Map:
      return ReadMap(As<MapType>(type), value, json);
    case ValueForm::Reference:
      if (!_binder) throw JsonError("nothing outside the document can be named here");
      // A null reference is handed to Bind as an empty name.
      return As<ReferenceType>(type).Bind(value, json.IsNull() ? std::string_view() : json.AsText(), *_binder);
  }
}

void Reader::ReadRecord(const RecordType& type, void* record, Json json) {
  if (json.GetKind() != Json::Kind::Object) throw JsonError(fmt::format("expected a {}", type.Name));
  // A throw leaves the count raised, which does no harm: it also ends the pass of this Reader.
  if (++_nested > MostNested) throw JsonError("nested too deeply");
  size_t next = 0;
  for (Json member : json) {
    if (member.Name() == "$type") {
      // A type name in the JSON is optional here, but if present it must match the record being
      // filled.
      if (member.AsText() != type.Name)
        throw JsonError(fmt::format("expected a {}, found a {}", type.Name, member.AsText()));
    } else if (const Field* field = type.Find(member.Name(), next)) {
      // The name is built by a function, so it costs nothing unless an error needs it.
      ReadInside([&] { return field->Name; }, [&] { Read(*field->Type, field->Of(record), member); });
    }
  }
  // Runs after the members are read, so the hook sees the record with its final fields.
  if (type.AfterRead) Judge([&] { type.AfterRead(record); });
  _nested--;
}

void Reader::ReadEnumeration(const EnumerationType& type, void* value, Json json) {
  SetInteger(type, value, json.GetKind() == Json::Kind::Text ? ParseNumber(type, json.AsText()) : json.AsInteger());
}

void Reader::ReadTuple(const TupleType& type, void* value, Json json) {
  // The count must match exactly, because the loop below writes to consecutive memory with no
  // check of its own.
  if (json.GetKind() != Json::Kind::List || json.Count() != type.Count)
    throw JsonError(fmt::format("expected a list of {} numbers", type.Count));
  char* element = static_cast<char*>(value);
  for (Json number : json) {
    Read(*type.Element, element, number);
    element += type.Element->Size;
  }
}

void Reader::ReadPolymorphic(const PolymorphicType& type, void* value, Json json) {
  if (json.IsNull()) return type.Reset(value);
  const Kinds& kinds = type.AllKinds();
  std::optional<Json> name = json.Find("$type");
  // Without "$type" the base kind is used, if the table has one.
  const Kind* kind = name ? kinds.FindName(name->AsText()) : kinds.FindBase();
  if (!kind && name) throw JsonError(fmt::format("{} is no {}", name->AsText(), kinds.BaseName()));
  if (!kind) throw JsonError(fmt::format("a {} must say its kind in \"$type\"", kinds.BaseName()));
  // Make prepares an object of the chosen kind in the field and returns the record to fill.
  ReadRecord(kind->Describe(), kind->Make(value), json);
}

void Reader::ReadList(const ListType& type, void* value, Json json) {
  // Reset is told whether the JSON is null, so the type can tell a missing list from an empty one.
  // Old elements must go first, as the loop only adds.
  type.Reset(value, json.IsNull());
  if (json.IsNull()) return;
  if (json.GetKind() != Json::Kind::List) throw JsonError("expected a list");
  size_t index = 0;
  for (Json element : json) {
    ReadInside([&] { return fmt::format("[{}]", index); }, [&] { Read(*type.Element, type.Add(value), element); });
    index++;
  }
}

void Reader::ReadMap(const MapType& type, void* value, Json json) {
  type.Reset(value, json.IsNull());
  if (json.IsNull()) return;
  if (json.GetKind() != Json::Kind::Object) throw JsonError("expected an object");
  for (Json member : json) {
    // Describes the object itself, so it never becomes an entry.
    if (member.Name() == "$type") continue;
    ReadInside([&] { return member.Name(); },
               [&] {
                 // The key is converted by a callback that knows its type; the value is then read
                 // straight into the entry that Add returned.
                 void* entry = type.Add(value, [&](void* key) { ReadKey(*type.Key, key, member.Name()); });
                 Read(*type.Value, entry, member);
               });
  }
}

}  // namespace

void ReadJson(const ValueType& type, void* value, Json json, Binder* binder) { Reader(binder).Read(type, value, json); }

void ReadJson(const RecordType& type, void* record, Json json, Binder* binder) {
  Reader(binder).ReadRecord(type, record, json);
}

}  // namespace Engine
