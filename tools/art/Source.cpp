/*
 * Turns the text of an art source into commands and colours. SourceReader splits a file into lines
 * of words, fills in the $ variables, and either carries out a command itself (include, let,
 * default) or keeps it as a Line. A Line finds its options on demand by scanning its words, and
 * reports trouble through Fail, which throws with the place in front. Palette is built from such
 * lines and resolves names, hex codes and factors to linear colours.
 */
#include "Source.h"

#include <charconv>
#include <fstream>
#include <sstream>

namespace Art {

namespace {

// The whole text has to be a number, so "12px" gives nothing. std::from_chars accepts no leading
// plus, so that is cut off first.
std::optional<float> ToNumber(std::string_view text) {
  if (text.starts_with('+')) text.remove_prefix(1);
  float value = 0;
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  if (error != std::errc() || end != text.data() + text.size()) return {};
  return value;
}

std::vector<std::string> Split(const std::string& text) {
  std::vector<std::string> words;
  std::istringstream stream(text);
  for (std::string word; stream >> word;) {
    // A "#" with more behind it, such as "#ff8000", is a colour and stays a word.
    if (word == "#") break;
    if (word.starts_with('"')) {  // a name with spaces
      // A lone quote mark does not close itself. The pieces are joined by one space, however many
      // the source has.
      while (word.size() < 2 || !word.ends_with('"')) {
        std::string next;
        if (!(stream >> next)) break;
        word += " " + next;
      }
      word = word.substr(1, word.size() - 2);
    }
    words.push_back(word);
  }
  return words;
}

}  // namespace

std::string Line::Word(size_t index) const {
  if (index >= _words.size()) Fail("a word is missing");
  return _words[index];
}

// Starts after the command, which leaves 0 free to mean that the option is absent. The first match
// wins.
size_t Line::Find(std::string_view option) const {
  for (size_t i = 1; i < _words.size(); i++)
    if (_words[i] == option) return i;
  return 0;
}

bool Line::Has(std::string_view option) const { return Find(option) != 0; }

std::string Line::Text(std::string_view option, std::string_view fallback) const {
  size_t at = Find(option);
  return at ? Word(at + 1) : std::string(fallback);
}

// Stops at the first word that is no number. An absent option and one without numbers both give an
// empty list, so callers that must tell them apart ask Has first.
std::vector<float> Line::Numbers(std::string_view option) const {
  std::vector<float> numbers;
  if (size_t at = Find(option))
    for (size_t i = at + 1; i < _words.size(); i++) {
      auto number = ToNumber(_words[i]);
      if (!number) break;
      numbers.push_back(*number);
    }
  return numbers;
}

float Line::Number(std::string_view option, float fallback) const {
  if (!Has(option)) return fallback;
  auto numbers = Numbers(option);
  if (numbers.empty()) Fail(fmt::format("\"{}\" needs a number", option));
  return numbers[0];
}

float Line::Number(size_t index) const {
  auto number = ToNumber(Word(index));
  if (!number) Fail(fmt::format("\"{}\" is no number", Word(index)));
  return *number;
}

Vector3 Line::Triple(std::string_view option, Vector3 fallback) const {
  if (!Has(option)) return fallback;
  auto numbers = Numbers(option);
  if (numbers.size() == 1) return Vector3(numbers[0]);
  if (numbers.size() != 3) Fail(fmt::format("\"{}\" needs one or three numbers", option));
  return {numbers[0], numbers[1], numbers[2]};
}

void Line::Fail(std::string_view complaint) const {
  throw std::runtime_error(fmt::format("{}: {}: {}", _place, _words.empty() ? "" : _words[0], complaint));
}

std::array<float, 4> Area(const Line& line) {
  auto area = line.Numbers("area");
  if (area.size() != 4) line.Fail("needs the least and the greatest x and z of its area");
  return {area[0], area[1], area[2], area[3]};
}

std::vector<Line> SourceReader::Read(const std::string& file) {
  std::map<std::string, std::string> values;
  std::vector<Line> lines;
  ReadInto(file, values, lines);
  return lines;
}

// The included files share the values, so what they set still holds after the include. A let
// before an include takes precedence over a default inside it.
void SourceReader::ReadInto(const std::string& file, std::map<std::string, std::string>& values,
                            std::vector<Line>& lines) {
  std::ifstream stream(_root + "/" + file);
  if (!stream) throw std::runtime_error(fmt::format("{} is missing", file));
  // Entries are removed at the end of the file, so including a file twice in succession works, but
  // a cycle throws.
  if (!_open.insert(file).second) throw std::runtime_error(fmt::format("{} includes itself", file));
  _files.insert(file);
  int number = 0;
  for (std::string text; std::getline(stream, text);) {
    number++;
    auto words = Split(text);
    if (words.empty()) continue;
    // Made from the raw words first, so that an unset variable can be reported with its place.
    Line line(fmt::format("{}:{}", file, number), words);
    for (auto& word : words) {
      if (!word.starts_with('$')) continue;
      size_t end = std::min(word.find('*'), word.size());  // a color may be darkened here, too
      auto value = values.find(word.substr(1, end - 1));
      if (value == values.end()) line.Fail(word + " is not set");
      // With skin set to "#c08060", "$skin*0.8" becomes "#c08060*0.8". Since let lines pass
      // through here too, they store finished values, which later changes to other variables leave
      // alone.
      word = value->second + word.substr(end);
    }
    line = Line(fmt::format("{}:{}", file, number), words);
    if (line.Is("include"))
      ReadInto(line.Word(1), values, lines);
    else if (line.Is("let"))
      values[line.Word(1)] = line.Word(2);
    else if (line.Is("default"))
      values.emplace(line.Word(1), line.Word(2));
    else
      lines.push_back(std::move(line));
  }
  _open.erase(file);
}

LinearColor FromHex(std::string_view text) {
  int value = 0;
  std::from_chars(text.data() + 1, text.data() + text.size(), value, 16);
  auto linear = [](int part) { return std::pow(static_cast<float>(part) / 255.0f, 2.2f); };
  return {linear(value >> 16 & 255), linear(value >> 8 & 255), linear(value & 255)};
}

std::string ToHex(LinearColor color) {
  std::string text = "#";
  for (int i = 0; i < 3; i++) text += fmt::format("{:02x}", std::lround(std::pow(Clamp01(color[i]), 1 / 2.2f) * 255));
  return text;
}

// Colours are resolved in order, so one may build on those above it.
Palette::Palette(const std::vector<Line>& lines) {
  for (auto& line : lines) _colors[line.Command()] = Find(line.Word(1), line);
}

LinearColor Palette::Find(const std::string& text, const Line& line) const {
  // Peels off the last factor and resolves the rest: "#ffffff*0.8*0.5" ends up as 0.4. The factors
  // act on linear values, so half of white is written as "#bababa", not "#808080".
  if (size_t star = text.rfind('*'); star != std::string::npos)
    if (auto strength = ToNumber(std::string_view(text).substr(star + 1)))
      return Find(text.substr(0, star), line) * *strength;
  if (text.starts_with('#') && text.size() == 7) return FromHex(text);
  auto color = _colors.find(text);
  if (color == _colors.end()) line.Fail(fmt::format("no color \"{}\"", text));
  return color->second;
}

}  // namespace Art
