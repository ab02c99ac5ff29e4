/*
 * Fills records from MessagePack by walking the target's type description and the input side by
 * side. Read picks a method by the form of the value, and the methods for records, lists, maps and
 * polymorphic values lead back to it for their parts. One Reader serves one call and shares its
 * nesting depth and value count among them all, to bound the use of stack and memory. Exceeding a
 * limit throws, which can leave the target half filled.
 */
#include "shared/data/BinaryRecords.h"
#include "shared/data/Mail.h"
#include "shared/data/Profile.h"

namespace Network::Shared {

namespace {

constexpr int MostNested = 200;         // the game's own documents stay below 15
constexpr size_t MostValues = 1 << 20;  // a few bytes can declare records that need a thousand times the memory

/// Whether lists and maps skip a nil element of this record type instead of rejecting the whole document: one nil
/// letter must not hide all the others. Messages and their parts must always be complete.
bool MayBeNil(const ValueType& type) {
  using namespace Backend::Shared::Data::UserProfile::Features;
  static const std::set<const RecordType& (*)()> records{
      &Backend::Shared::Services::Mail::MailData::Describe,
      &Configs::Items::RandomEquipmentData::Describe,
      &MercenaryState::Describe,
      &MercenaryTeamState::Describe,
      &QuestProgress::Describe,
      &SkillState::Describe,
      &SlotState::Describe,
      &StatState::Describe,
      &Units::ScheduledUnitData::Describe,
      &Units::UnitInstanceData::Describe,
  };
  // The address of a type's Describe function serves as its identity.
  return type.Form == ValueForm::Record && records.contains(As<NestedType>(type).Describe);
}

/// Deserializes one document, driven by the type description of the target.
class Reader {
public:
  explicit Reader(MessagePackReader& in) : _in(in) {}

  void Read(const ValueType& type, void* value);
  void ReadRecord(const RecordType& type, void* record);

private:
  /// Scope guard for one level of nesting.
  class Level {
  public:
    explicit Level(Reader& reader) : _reader(reader) {
      if (++_reader._nested > MostNested)
        throw std::runtime_error(fmt::format(
            "This msgpack sequence has an object graph that exceeds the maximum depth allowed of {}.", MostNested));
    }
    ~Level() { _reader._nested--; }

  private:
    Reader& _reader;
  };

  void ReadInteger(const IntegerType& type, void* value);
  void ReadPolymorphic(const PolymorphicType& type, void* value);
  void ReadList(const ListType& type, void* value);
  void ReadMap(const MapType& type, void* value);

  void Count(size_t values) {
    _values += values;
    if (_values > MostValues) throw std::runtime_error("The document holds too many values.");
  }

  MessagePackReader& _in;
  int _nested = 0;
  size_t _values = 0;
};

void Reader::Read(const ValueType& type, void* value) {
  switch (type.Form) {
    case ValueForm::Flag:
      return As<FlagType>(type).Set(value, _in.Flag());
    case ValueForm::Integer:
    case ValueForm::Enumeration:
      return ReadInteger(As<IntegerType>(type), value);
    case ValueForm::Real:
      return As<RealType>(type).Set(value, _in.Number());
    case ValueForm::Written:
      return As<WrittenType>(type).Set(value, _in.Text());
    case ValueForm::Text:
      return As<TextType>(type).Set(value, _in.TryNil() ? std::nullopt : std::optional(_in.Text()));
    case ValueForm::Bytes:
      return As<BytesType>(type).Set(value, _in.TryNil() ? std::nullopt : std::optional(_in.Binary()));
    case ValueForm::Record:
      return ReadRecord(As<NestedType>(type).Describe(), value);
    case ValueForm::Maybe:
      if (_in.TryNil()) return As<MaybeType>(type).Reset(value);
      return Read(*As<MaybeType>(type).Value, As<MaybeType>(type).Make(value));
    case ValueForm::Polymorphic:
      return ReadPolymorphic(As<PolymorphicType>(type), value);
    case ValueForm::List:
      return ReadList(As<ListType>(type), value);
    case ValueForm::Map:
      return ReadMap(As<MapType>(type), value);
    case ValueForm::Tuple:
    case ValueForm::Reference:
      throw std::logic_error("this value has no binary form");
  }
}

void Reader::ReadInteger(const IntegerType& type, void* value) {
  int64_t number = _in.Integer();
  if (!type.Set(value, number)) throw std::runtime_error(fmt::format("{} is out of range", number));
}

void Reader::ReadRecord(const RecordType& type, void* record) {
  // Where nil is allowed for a record, the caller has already consumed it: for Maybe, for
  // polymorphic values and for the elements that MayBeNil accepts.
  if (_in.TryNil()) throw std::runtime_error("typecode is null, struct not supported");
  // Records count on top of their places in a list, so a list of three records uses up at least
  // six values.
  Count(1);
  // A record without fields accepts anything in its place.
  if (type.Fields.empty()) return _in.Skip();
  Level level(*this);
  size_t count = _in.ListHeader();
  // Fields are matched by position alone, so a new one belongs at the end. Extra elements are
  // skipped: with three fields and a list of five, the last two. Missing elements leave their
  // fields as they were.
  for (size_t i = 0; i < count; i++)
    if (i < type.Fields.size())
      Read(*type.Fields[i].Type, type.Fields[i].Of(record));
    else
      _in.Skip();
  if (type.AfterRead) type.AfterRead(record);
}

void Reader::ReadPolymorphic(const PolymorphicType& type, void* value) {
  // Cleared first, so that nil, an unknown kind and a nil body all leave the value empty.
  type.Reset(value);
  if (_in.TryNil()) return;
  const Kinds& kinds = type.AllKinds();
  // The value is a pair of tag and body, such as a 2 and the fields of a MeleeAttackInfoData.
  if (_in.ListHeader() != 2)
    throw std::runtime_error("Invalid Union data was detected. Type:global::" + kinds.BaseName());
  Level level(*this);
  const Kind* kind = kinds.FindTag(_in.Integer());
  // The body must still be consumed, or the next value would be read from it.
  if (!kind) return _in.Skip();
  if (_in.TryNil()) return;
  ReadRecord(kind->Describe(), kind->Make(value));
}

void Reader::ReadList(const ListType& type, void* value) {
  bool isNone = _in.TryNil();
  type.Reset(value, isNone);
  if (isNone) return;
  size_t count = _in.ListHeader();
  // Counted before the loop, so that a huge length in the header fails before any element is
  // created.
  Count(count);
  bool mayBeNil = MayBeNil(*type.Element);
  // A skipped nil adds nothing, so the list can end up shorter than its header says.
  for (size_t i = 0; i < count; i++)
    if (!mayBeNil || !_in.TryNil()) Read(*type.Element, type.Add(value));
}

void Reader::ReadMap(const MapType& type, void* value) {
  bool isNone = _in.TryNil();
  type.Reset(value, isNone);
  if (isNone) return;
  size_t count = _in.MapHeader();
  Count(count);
  bool mayBeNil = MayBeNil(*type.Value);
  for (size_t i = 0; i < count; i++) {
    if (mayBeNil) {
      // The key comes before its value, so a copy of the reader looks past it. If the value is
      // nil, taking over the copy's position drops the whole entry; otherwise the key is still
      // unread for Add below.
      MessagePackReader ahead = _in;
      ahead.Skip();  // the key
      if (ahead.TryNil()) {
        _in = ahead;
        continue;
      }
    }
    void* entry = type.Add(value, [&](void* key) { Read(*type.Key, key); });
    Read(*type.Value, entry);
  }
}

}  // namespace

// A new Reader starts its limits from zero, while the position in the input moves on for the
// caller.
void ReadBinary(const ValueType& type, void* value, MessagePackReader& reader) { Reader(reader).Read(type, value); }

void ReadBinary(const RecordType& type, void* record, MessagePackReader& reader) {
  Reader(reader).ReadRecord(type, record);
}

}  // namespace Network::Shared
