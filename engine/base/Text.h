#pragma once

namespace Engine {

/// A text that may be none. None and empty differ: stored records and messages keep them apart.
class Text {
public:
  Text() = default;
  Text(std::nullptr_t) {}
  Text(const char* text) : _value(text ? std::optional<std::string>(text) : std::nullopt) {}
  Text(std::string text) : _value(std::move(text)) {}
  explicit Text(std::string_view text) : _value(std::in_place, text) {}

  bool IsNone() const { return !_value; }
  bool IsNoneOrEmpty() const { return !_value || _value->empty(); }

  /// The characters; none reads as empty.
  const std::string& Value() const;
  operator const std::string&() const { return Value(); }
  std::string_view View() const { return Value(); }

  friend bool operator==(const Text&, const Text&) = default;
  friend bool operator==(const Text& text, const char* other) { return text == Text(other); }
  friend bool operator==(const Text& text, const std::string& other) { return text._value == other; }
  friend auto operator<=>(const Text&, const Text&) = default;

private:
  std::optional<std::string> _value;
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
