#pragma once

namespace Engine {

/// What is wrong with a JSON text or with a value in it, and where.
class JsonError : public std::runtime_error {
public:
  explicit JsonError(const std::string& problem) : std::runtime_error(problem), _problem(problem) {}

  /// The same error, seen from one level further out: "Data[3]" before "Count: ...".
  JsonError Inside(std::string_view name) const;

private:
  std::string _problem;
  std::string _place;
};

/// Runs `read` and rethrows any std::exception as a JsonError with the location. `place` is a string, or a function
/// that builds it on demand.
template <class TPlace, class F>
decltype(auto) ReadInside(const TPlace& place, F&& read) {
  auto name = [&] {
    if constexpr (std::is_invocable_v<TPlace>)
      return place();
    else
      return std::string_view(place);
  };
  try {
    return read();
  } catch (const JsonError& error) {
    throw error.Inside(name());
  } catch (const std::exception& error) {
    throw JsonError(error.what()).Inside(name());
  }
}

/// One value of a JSON document: a light view that lives as long as its JsonDocument.
///
/// Numbers keep their written text until they are read as a specific type, so 64-bit integers and decimals stay exact.
class Json {
public:
  enum class Kind { Null, Flag, Number, Text, List, Object };

  Kind GetKind() const { return _node->Type; }
  bool IsNull() const { return GetKind() == Kind::Null; }

  // Each throws a JsonError when the value is of another kind.
  bool AsFlag() const;
  int64_t AsInteger() const;
  double AsNumber() const;
  std::string_view AsDigits() const;
  std::string_view AsText() const;

  /// How many elements or members; 0 for anything else.
  size_t Count() const { return _node->Count; }
  /// The member of that name, or none.
  std::optional<Json> Find(std::string_view name) const;
  /// The name of a member of an object.
  std::string_view Name() const { return _node->Name; }

  class Iterator;
  /// The elements of a list or the members of an object, in their order.
  Iterator begin() const;
  Iterator end() const;

private:
  friend class JsonDocument;
  struct Node {
    std::string_view Name;
    std::string_view Text;  // of texts, numbers and flags
    Kind Type;
    uint32_t Count = 0;
    uint32_t Length = 1;  // nodes in its subtree, itself included
  };

  explicit Json(const Node* node) : _node(node) {}
  void Expect(Kind kind) const;

  const Node* _node;
};

class Json::Iterator {
public:
  explicit Iterator(const Node* node) : _node(node) {}
  Json operator*() const { return Json(_node); }
  Iterator& operator++() {
    _node += _node->Length;
    return *this;
  }
  bool operator==(const Iterator&) const = default;

private:
  const Node* _node;
};

inline Json::Iterator Json::begin() const { return Iterator(_node + 1); }
inline Json::Iterator Json::end() const { return Iterator(_node + _node->Length); }

/// A parsed JSON text. Throws a JsonError that names the line when the text is not valid JSON.
class JsonDocument {
public:
  explicit JsonDocument(std::string_view text);
  JsonDocument(JsonDocument&&) = default;
  JsonDocument& operator=(JsonDocument&&) = default;

  Json Root() const { return Json(_nodes.data()); }

private:
  struct Builder;

  std::unique_ptr<char[]> _text;  // the texts of the nodes point into this, unescaped
  std::vector<Json::Node> _nodes;
};

}  // namespace Engine
