/*
 * Turns a value into MessagePack by walking its type description. The ValueType overload of
 * WriteBinary picks an encoding from the type's Form, and the record, list, map and polymorphic
 * writers call it again for their parts. They all append to one writer, so a header has to be
 * followed by exactly as many values as it announces. A missing part is therefore written as nil,
 * not left out, which keeps later fields in their places.
 */
#include "shared/data/BinaryRecords.h"

namespace Network::Shared {

namespace {

// The exact runtime type picks the tag, so a derived component goes out under its own number, not
// its base's. A BeltComponent becomes the list [1, []]. Null, an unregistered type and an untagged
// one become nil.
void WritePolymorphic(const PolymorphicType& type, const void* value, MessagePackWriter& writer) {
  const std::type_info* exact = nullptr;
  const void* record = type.Get(value, exact);
  const Kind* kind = record ? type.AllKinds().Find(*exact) : nullptr;
  if (!kind || kind->Tag == Kind::Untagged) return writer.Nil();
  writer.ListHeader(2);
  writer.Int32(kind->Tag);
  WriteBinary(kind->Describe(), record, writer);
}

void WriteList(const ListType& type, const void* value, MessagePackWriter& writer) {
  // None becomes nil and an empty list a header of 0, so the two stay distinct in the document.
  if (type.IsNone(value)) return writer.Nil();
  size_t count = type.Count(value);
  writer.ListHeader(count);
  for (size_t i = 0; i < count; i++) WriteBinary(*type.Element, type.At(value, i), writer);
}

void WriteMap(const MapType& type, const void* value, MessagePackWriter& writer) {
  if (type.IsNone(value)) return writer.Nil();
  writer.MapHeader(type.Count(value));
  type.Visit(value, [&](const void* key, const void* entry) {
    WriteBinary(*type.Key, key, writer);
    WriteBinary(*type.Value, entry, writer);
  });
}

}  // namespace

void WriteBinary(const RecordType& type, const void* record, MessagePackWriter& writer) {
  writer.ListHeader(type.Fields.size());
  for (const Field& field : type.Fields) WriteBinary(*field.Type, field.Of(record), writer);
}

void WriteBinary(const ValueType& type, const void* value, MessagePackWriter& writer) {
  switch (type.Form) {
    case ValueForm::Flag:
      return writer.Flag(As<FlagType>(type).Get(value));
    case ValueForm::Integer:
    case ValueForm::Enumeration:
      return writer.Integer(As<IntegerType>(type).Get(value));
    case ValueForm::Real:
      // Narrowed to 32 bits, so a wider field loses precision here.
      return writer.Float(float(As<RealType>(type).Get(value)));
    case ValueForm::Written:
      return writer.Text(As<WrittenType>(type).Get(value));
    case ValueForm::Text: {
      auto text = As<TextType>(type).Get(value);
      return text ? writer.Text(*text) : writer.Nil();
    }
    case ValueForm::Bytes: {
      auto bytes = As<BytesType>(type).Get(value);
      return bytes ? writer.Binary(*bytes) : writer.Nil();
    }
    case ValueForm::Record:
      return WriteBinary(As<NestedType>(type).Describe(), value, writer);
    case ValueForm::Maybe: {
      const void* inner = As<MaybeType>(type).Get(value);
      return inner ? WriteBinary(*As<MaybeType>(type).Value, inner, writer) : writer.Nil();
    }
    case ValueForm::Polymorphic:
      return WritePolymorphic(As<PolymorphicType>(type), value, writer);
    case ValueForm::List:
      return WriteList(As<ListType>(type), value, writer);
    case ValueForm::Map:
      return WriteMap(As<MapType>(type), value, writer);
    // When such a value is nested, the parts before it are already in the writer, whose bytes are
    // then incomplete.
    case ValueForm::Tuple:
    case ValueForm::Reference:
      throw std::logic_error("this value has no binary form");
  }
}

}  // namespace Network::Shared
