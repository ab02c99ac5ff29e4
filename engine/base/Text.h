#pragma once

namespace Engine {

/// An immutable string that may be none (null). None and empty differ: stored records and messages keep them apart.
/// Copies share their characters, so ids and paths are cheap to store by value.
class Text {
public:
  Text() = default;
  Text(std::nullptr_t) {}
  Text(const char* text) {
    if (text) *this = std::string(text);
  }
  Text(std::string text) : _value(std::make_shared<const std::string>(std::move(text))) {}
  explicit Text(std::string_view text) : Text(std::string(text)) {}

  bool IsNone() const { return !_value; }
  bool IsNoneOrEmpty() const { return !_value || _value->empty(); }

  /// The characters; none reads as empty.
  const std::string& Value() const;
  operator const std::string&() const { return Value(); }
  std::string_view View() const { return Value(); }

  friend bool operator==(const Text& text, const Text& other) {
    return text._value == other._value || (text._value && other._value && *text._value == *other._value);
  }
  friend bool operator==(const Text& text, const std::string& other) { return text._value && *text._value == other; }
  friend bool operator==(const Text& text, const char* other) {
    return text._value && other ? *text._value == other : !text._value && !other;
  }
  friend auto operator<=>(const Text& text, const Text& other) {
    return std::pair(!text.IsNone(), text.View()) <=> std::pair(!other.IsNone(), other.View());
  }

private:
  std::shared_ptr<const std::string> _value;
};

}  // namespace Engine

template <>
struct std::hash<Engine::Text> {
  size_t operator()(const Engine::Text& text) const { return std::hash<std::string>()(text.Value()); }
};

template <>
struct fmt::formatter<Engine::Text> : fmt::formatter<std::string_view> {
  template <class Context>
  auto format(const Engine::Text& text, Context& context) const {
    return fmt::formatter<std::string_view>::format(text.View(), context);
  }
};
