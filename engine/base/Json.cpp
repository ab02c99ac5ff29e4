/*
 * Parses JSON text into a flat array of nodes and reads typed values from it. JsonDocument copies
 * the text, and RapidJSON unescapes it in place and reports each value to Builder, which appends a
 * node that points into that copy. Json then checks the kind on access and converts the stored
 * text on demand.
 */
#include "engine/base/Json.h"

#include "engine/base/RapidJson.h"
#include "engine/base/ReadNumber.h"

namespace Engine {

// Builds the place from the inside out, with a dot unless an index follows: "Count" inside "[2]"
// inside "Items" gives "Items[2].Count". The bare problem is carried along so that the place is
// not repeated in the message.
JsonError JsonError::Inside(std::string_view name) const {
  std::string place(name);
  if (!_place.empty() && _place[0] != '[') place += '.';
  place += _place;
  JsonError error(fmt::format("{}: {}", place, _problem));
  error._problem = _problem;
  error._place = std::move(place);
  return error;
}

void Json::Expect(Kind kind) const {
  static constexpr std::string_view Names[] = {"null", "true or false", "a number", "a text", "a list", "an object"};
  if (GetKind() != kind)
    throw JsonError(fmt::format("expected {}, found {}", Names[size_t(kind)], Names[size_t(GetKind())]));
}

bool Json::AsFlag() const {
  Expect(Kind::Flag);
  return _node->Text == "true";
}

int64_t Json::AsInteger() const {
  std::string_view digits = AsDigits();
  if (auto number = ReadNumber<int64_t>(digits)) return *number;
  double real = AsNumber();
  // Accepts whole numbers in other notations, such as 1.5e3 for 1500. From 2^53 on, a double no
  // longer holds each integer exactly, so such a result could differ from what was written.
  if (real != std::floor(real) || std::abs(real) >= 0x1p53) throw JsonError(fmt::format("{} is no integer", digits));
  return int64_t(real);
}

double Json::AsNumber() const {
  std::string_view digits = AsDigits();
  double number = 0;
  auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), number);
  if (error != std::errc()) throw JsonError(fmt::format("{} is out of range", digits));
  return number;
}

std::string_view Json::AsDigits() const {
  Expect(Kind::Number);
  return _node->Text;
}

std::string_view Json::AsText() const {
  Expect(Kind::Text);
  return _node->Text;
}

std::optional<Json> Json::Find(std::string_view name) const {
  if (GetKind() != Kind::Object) return {};
  // Searches the members in order, so the first of several with the same name wins.
  for (Json member : *this)
    if (member.Name() == name) return member;
  return {};
}

/// RapidJSON's SAX handler: stores the values in a flat array, each before its children.
struct JsonDocument::Builder {
  std::vector<Json::Node>& Nodes;
  std::vector<uint32_t> Open;
  std::string_view NextName;

  bool Add(Json::Kind kind, std::string_view text = {}) {
    // Counts direct children only; Length covers the whole subtree.
    if (!Open.empty()) Nodes[Open.back()].Count++;
    // Takes the pending name and clears it, so the elements of a list do not inherit the name of
    // their list.
    Nodes.push_back({std::exchange(NextName, {}), text, kind});
    return true;
  }
  bool Start(Json::Kind kind) {
    Add(kind);
    Open.push_back(uint32_t(Nodes.size() - 1));
    return true;
  }
  bool End() {
    // In [1,[2,3]] the inner list is node 2 of 5, so its Length is 3. Iterator adds Length to step
    // over a value with all its children.
    Nodes[Open.back()].Length = uint32_t(Nodes.size() - Open.back());
    // Objects and lists close in reverse order of opening, so the last open index is the one that
    // ends.
    Open.pop_back();
    return true;
  }

  bool Null() { return Add(Json::Kind::Null); }
  bool Bool(bool flag) { return Add(Json::Kind::Flag, flag ? "true" : "false"); }
  bool RawNumber(const char* text, rapidjson::SizeType length, bool) { return Add(Json::Kind::Number, {text, length}); }
  bool String(const char* text, rapidjson::SizeType length, bool) { return Add(Json::Kind::Text, {text, length}); }
  bool Key(const char* text, rapidjson::SizeType length, bool) {
    NextName = {text, length};
    return true;
  }
  bool StartObject() { return Start(Json::Kind::Object); }
  bool EndObject(rapidjson::SizeType) { return End(); }
  bool StartArray() { return Start(Json::Kind::List); }
  bool EndArray(rapidjson::SizeType) { return End(); }

  // Numbers come as text alone, see the flags below.
  bool Int(int) { return false; }
  bool Uint(unsigned) { return false; }
  bool Int64(int64_t) { return false; }
  bool Uint64(uint64_t) { return false; }
  bool Double(double) { return false; }
};

// If the text ends inside a UTF-8 character, the reader reads up to three bytes past the end.
JsonDocument::JsonDocument(std::string_view text) : _text(new char[text.size() + 3]()) {
  // Parsing in place overwrites the text, hence the private copy. Nodes point into its heap block,
  // which stays where it is when the document is moved.
  std::ranges::copy(text, _text.get());

  // The iterative reader, since the recursive one overflows the stack on a million opening brackets.
  constexpr unsigned Flags = rapidjson::kParseInsituFlag | rapidjson::kParseIterativeFlag |
                             rapidjson::kParseNumbersAsStringsFlag | rapidjson::kParseValidateEncodingFlag;
  // Reserve for all values at once: reallocating would cost more than parsing them.
  _nodes.reserve(1 + size_t(std::ranges::count_if(text, [](char c) { return c == ',' || c == '[' || c == '{'; })));
  Builder builder{_nodes, {}, {}};
  rapidjson::InsituStringStream stream(_text.get());
  rapidjson::Reader reader;
  if (auto result = reader.Parse<Flags>(stream, builder); result.IsError()) {
    // The offset is limited to the text's own length, because the buffer goes on with zero bytes
    // after it.
    size_t at = std::min(result.Offset(), text.size());
    throw JsonError(fmt::format("line {}: {}", 1 + std::ranges::count(text.substr(0, at), '\n'),
                                rapidjson::GetParseError_En(result.Code())));
  }
}

}  // namespace Engine
