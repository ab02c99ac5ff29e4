/*
 * Turns described values into indented JSON text, the counterpart of the reader. Writer::Write
 * switches on the form of the type and calls itself for whatever lies inside, while WriteRecord
 * adds type names as NameTypes asks. Output collects in one buffer, which Text copies at the end.
 * A Writer serves for one document, since it remembers whether the outermost record has been
 * written.
 */
#include <charconv>

#include "engine/base/JsonRecords.h"
#include "engine/base/RapidJson.h"

namespace Engine {

namespace {

class Writer {
public:
  explicit Writer(NameTypes names) : _names(names) { _out.SetIndent(' ', 2); }

  void Write(const ValueType& type, const void* value);
  void WriteRecord(const RecordType& type, const void* record, bool isPolymorphic);
  std::string Text() const { return {_buffer.GetString(), _buffer.GetSize()}; }

private:
  void WriteReal(const RealType& type, const void* value);
  void WriteMap(const MapType& type, const void* value);
  void WriteString(std::string_view text) { _out.String(text.data(), rapidjson::SizeType(text.size())); }
  // Writes the digits as they stand, without quotes, so no precision is lost on the way through a
  // double. The text must already be a valid JSON number.
  void WriteNumber(std::string_view digits) { _out.RawValue(digits.data(), digits.size(), rapidjson::kNumberType); }

  // Declared before the writer below, which is constructed on it.
  rapidjson::StringBuffer _buffer;
  rapidjson::PrettyWriter<rapidjson::StringBuffer> _out{_buffer};
  NameTypes _names;
  // True until the first record starts.
  bool _isRoot = true;
};

void Writer::Write(const ValueType& type, const void* value) {
  switch (type.Form) {
    case ValueForm::Flag:
      _out.Bool(As<FlagType>(type).Get(value));
      break;
    case ValueForm::Integer:
    case ValueForm::Enumeration:
      // Enumerations go out as numbers here; names appear only as map keys.
      _out.Int64(As<IntegerType>(type).Get(value));
      break;
    case ValueForm::Real:
      WriteReal(As<RealType>(type), value);
      break;
    case ValueForm::Written: {
      std::string text = As<WrittenType>(type).Get(value);
      // Numbers kept as text are written without quotes, other such values as strings.
      As<WrittenType>(type).IsNumber ? WriteNumber(text) : WriteString(text);
      break;
    }
    case ValueForm::Text: {
      auto text = As<TextType>(type).Get(value);
      text ? WriteString(*text) : void(_out.Null());
      break;
    }
    case ValueForm::Tuple: {
      const auto& tuple = As<TupleType>(type);
      _out.StartArray();
      for (size_t i = 0; i < tuple.Count; i++)
        Write(*tuple.Element, static_cast<const char*>(value) + i * tuple.Element->Size);
      _out.EndArray();
      break;
    }
    case ValueForm::Record:
      WriteRecord(As<NestedType>(type).Describe(), value, false);
      break;
    case ValueForm::Maybe: {
      const void* inner = As<MaybeType>(type).Get(value);
      inner ? Write(*As<MaybeType>(type).Value, inner) : void(_out.Null());
      break;
    }
    case ValueForm::Polymorphic: {
      const std::type_info* exact = nullptr;
      // Get also reports the exact type of the object, by which its kind is looked up.
      const void* record = As<PolymorphicType>(type).Get(value, exact);
      const Kind* kind = record ? As<PolymorphicType>(type).AllKinds().Find(*exact) : nullptr;
      // Writing null for an unknown kind would silently lose the object, so this is an error.
      if (record && !kind) throw JsonError(fmt::format("{} is in no table of kinds", exact->name()));
      kind ? WriteRecord(kind->Describe(), record, true) : void(_out.Null());
      break;
    }
    case ValueForm::List: {
      const auto& list = As<ListType>(type);
      // A missing list becomes null and an empty one [], a difference the reader passes on to
      // Reset.
      if (list.IsNone(value)) {
        _out.Null();
        break;
      }
      _out.StartArray();
      for (size_t i = 0, count = list.Count(value); i < count; i++) Write(*list.Element, list.At(value, i));
      _out.EndArray();
      break;
    }
    case ValueForm::Map:
      WriteMap(As<MapType>(type), value);
      break;
    case ValueForm::Bytes:
    case ValueForm::Reference:
      throw JsonError("this value has no JSON form");
  }
}

void Writer::WriteRecord(const RecordType& type, const void* record, bool isPolymorphic) {
  _out.StartObject();
  // Cleared before the fields are written, so records nested in this one do not count as the root.
  bool isRoot = std::exchange(_isRoot, false);
  if (isPolymorphic || _names == NameTypes::Everywhere || (_names == NameTypes::AtRoot && isRoot)) {
    // Written ahead of the fields, so the kind is known before anything that depends on it.
    _out.Key("$type");
    WriteString(type.Name);
  }
  // Fields are written even if they hold their defaults.
  for (const Field& field : type.Fields) {
    _out.Key(field.Name.data(), rapidjson::SizeType(field.Name.size()));
    Write(*field.Type, field.Of(record));
  }
  _out.EndObject();
}

void Writer::WriteReal(const RealType& type, const void* value) {
  double number = type.Get(value);
  // JSON has no notation for infinity or NaN.
  if (!std::isfinite(number)) throw JsonError("a number that is not finite has no JSON form");
  // The shortest digits that read back equal, which for a float are fewer than for the same value as a double.
  char digits[32];
  auto end = type.Size == sizeof(float) ? std::to_chars(digits, std::end(digits), float(number)).ptr
                                        : std::to_chars(digits, std::end(digits), number).ptr;
  // A float 0.1 is written as 0.1, where its value as a double would need 0.10000000149011612.
  WriteNumber({digits, size_t(end - digits)});
}

void Writer::WriteMap(const MapType& type, const void* value) {
  if (type.IsNone(value)) {
    _out.Null();
    return;
  }
  _out.StartObject();
  type.Visit(value, [&](const void* key, const void* entry) {
    std::string name;
    if (type.Key->Form == ValueForm::Text) {
      // JSON requires a name for each member, so a key without text is written as an empty one.
      name = As<TextType>(*type.Key).Get(key).value_or("");
    } else {
      int64_t number = As<IntegerType>(*type.Key).Get(key);
      // The cast turns a negative number into a very large one, so a single comparison rejects
      // both ends of the range.
      if (type.Key->Form == ValueForm::Enumeration)
        if (auto names = As<EnumerationType>(*type.Key).Names(); size_t(number) < names.size())
          name = names[size_t(number)];
      // An enumerator outside the table, or with an empty name there, is written in digits, which
      // ParseNumber also accepts.
      if (name.empty()) name = std::to_string(number);
    }
    _out.Key(name.data(), rapidjson::SizeType(name.size()));
    Write(*type.Value, entry);
  });
  _out.EndObject();
}

}  // namespace

std::string WriteJson(const ValueType& type, const void* value, NameTypes names) {
  Writer writer(names);
  writer.Write(type, value);
  return writer.Text();
}

std::string WriteJson(const RecordType& type, const void* record, NameTypes names) {
  Writer writer(names);
  // The caller already knows the type of this record, so it is named only if the NameTypes value
  // asks for it.
  writer.WriteRecord(type, record, false);
  return writer.Text();
}

}  // namespace Engine
