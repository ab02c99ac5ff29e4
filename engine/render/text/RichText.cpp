/*
 * Splits tagged text into plain text and spans of equal format. TagReader copies text up to each
 * `<`, then tries to read a tag there; anything invalid stays visible as text. A stack holds the
 * open tags, each with the complete format inside it, so writing needs only the top one. The tags
 * are views into the input, which must outlive the reading.
 */
#include "engine/render/text/RichText.h"

#include <charconv>

namespace Engine {

namespace {

// With a current size of 20, "150%" gives 30 and "24" gives 24. "24px", zero and negative numbers
// are rejected.
std::optional<float> ReadSize(std::string_view value, float current) {
  float number = 0;
  auto [end, error] = std::from_chars(value.data(), value.data() + value.size(), number);
  std::string_view unit(end, static_cast<size_t>(value.data() + value.size() - end));
  if (error != std::errc() || !std::isfinite(number) || number <= 0) return std::nullopt;
  if (unit == "%") return current * number / 100;
  return unit.empty() ? std::optional(number) : std::nullopt;
}

// The format after an opening tag, or nullopt if the tag is not valid.
std::optional<TextFormat> Open(std::string_view name, std::string_view value, TextFormat format) {
  if (name == "color") {
    if (value.size() > 1 && value.front() == '"' && value.back() == '"') value = value.substr(1, value.size() - 2);
    Color color = ParseColor(value);
    // This value is taken as a failed parse, so a tag that asks for fully transparent black is
    // rejected as well.
    if (color == Color{0, 0, 0, 0}) return std::nullopt;
    format.Tint = color;
    return format;
  }
  if (name == "size") {
    std::optional<float> size = ReadSize(value, format.Size);
    if (!size) return std::nullopt;
    format.Size = *size;
    return format;
  }
  // The remaining tags take no value, so `<b=1>` stays text.
  if (!value.empty()) return std::nullopt;
  if (name == "b")
    format.Style = format.Style | FontStyle::Bold;
  else if (name == "i")
    format.Style = format.Style | FontStyle::Italic;
  else if (name == "s")
    format.Style = format.Style | FontStyle::Strikethrough;
  else
    return std::nullopt;
  return format;
}

class TagReader {
public:
  // The nameless bottom entry holds the base format. Close does not remove it, so there is always
  // a current format.
  TagReader(std::string_view text, const TextFormat& format) : _rest(text) { _open.push_back({"", "", format}); }

  RichText Read() {
    while (!_rest.empty()) {
      size_t begin = _rest.find('<');
      Write(_rest.substr(0, begin));
      if (begin == std::string_view::npos) break;
      _rest.remove_prefix(begin);
      if (!Take()) {
        // Only the `<` is written, so a valid tag can still follow. In "1 < 2 <b>x" the first
        // attempt reads up to the `>` and fails, but the later `<b>` is found.
        Write(_rest.substr(0, 1));
        _rest.remove_prefix(1);
      }
    }
    // Even an empty result has one span, which ends at 0 and carries the base format.
    if (_result.Spans.empty()) _result.Spans.push_back({0, _open.front().Format});
    return std::move(_result);
  }

private:
  struct OpenTag {
    std::string_view Name;
    std::string_view Value;
    TextFormat Format;  // inside the tag
  };

  void Write(std::string_view text) {
    if (text.empty()) return;
    _result.Plain += text;
    const TextFormat& format = _open.back().Format;
    // Text with the same format extends the last span, so "a<b></b>c" yields a single one.
    if (_result.Spans.empty() || _result.Spans.back().Format != format) _result.Spans.push_back({0, format});
    _result.Spans.back().End = _result.Plain.size();
  }

  // Consumes the tag at the start of the remaining text. Returns false if there is no valid one.
  bool Take() {
    size_t end = _rest.find('>');
    if (end == std::string_view::npos) return false;
    std::string_view tag = _rest.substr(1, end - 1);
    if (!(tag.starts_with('/') ? Close(tag.substr(1)) : Open(tag))) return false;
    _rest.remove_prefix(end + 1);
    return true;
  }

  bool Open(std::string_view tag) {
    size_t equals = tag.find('=');
    std::string_view name = tag.substr(0, equals);
    std::string_view value = equals == std::string_view::npos ? std::string_view() : tag.substr(equals + 1);
    std::optional<TextFormat> format = Engine::Open(name, value, _open.back().Format);
    if (format) _open.push_back({name, value, *format});
    return format.has_value();
  }

  // Tags may overlap: those opened after the closed one stay in effect.
  bool Close(std::string_view name) {
    // Searches from the innermost tag outwards. Reaching entry 0 means that no such tag is open.
    size_t last = _open.size() - 1;
    while (last > 0 && _open[last].Name != name) last--;
    if (last == 0) return false;
    _open.erase(_open.begin() + static_cast<ptrdiff_t>(last));
    // Formats build on the one below, so they are recomputed from the gap upwards. With a base
    // size of 20, closing `size` in `<size=200%><b>` rebuilds the bold format at 20 instead of 40.
    // The value is present because a tag's validity does not depend on the format it is applied
    // to.
    for (size_t i = last; i < _open.size(); i++)
      _open[i].Format = Engine::Open(_open[i].Name, _open[i].Value, _open[i - 1].Format).value();
    return true;
  }

  std::string_view _rest;
  std::vector<OpenTag> _open;
  RichText _result;
};

}  // namespace

RichText ReadTags(std::string_view text, const TextFormat& format) { return TagReader(text, format).Read(); }

RichText WithoutTags(std::string_view text, const TextFormat& format) {
  // One span covers the whole text, even if it is empty.
  return {std::string(text), {{text.size(), format}}};
}

}  // namespace Engine
