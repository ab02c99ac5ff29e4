#include "engine/base/Format.h"

#include <charconv>

#include "engine/base/Log.h"
#include "engine/base/Math.h"

namespace Engine {
namespace {

double NumberOf(const FormatArgument& argument) {
  if (auto* whole = std::get_if<int64_t>(&argument)) return static_cast<double>(*whole);
  if (auto* real = std::get_if<float>(&argument)) return *real;
  return 0;
}

std::string Grouped(std::string digits) {
  size_t begin = digits.starts_with('-') ? 1 : 0;
  size_t end = std::min(digits.find('.'), digits.size());
  for (size_t at = end; at > begin + 3;) digits.insert(at -= 3, ",");
  return digits;
}

void AppendArgument(std::string& out, const FormatArgument& argument, std::string_view form) {
  if (auto* text = std::get_if<std::string_view>(&argument)) {
    out += *text;
    return;
  }
  int digits = 0;
  if (form.size() > 1) std::from_chars(form.data() + 1, form.data() + form.size(), digits);
  digits = std::clamp(digits, 0, 15);
  char kind = form.empty() ? 0 : form[0];
  double number = NumberOf(argument);
  if (kind == 'F')
    out += fmt::format("{:.{}f}", Round(number, digits), digits);
  else if (kind == 'N')
    out += Grouped(fmt::format("{:.{}f}", Round(number, digits), digits));
  else if (kind == 'D')
    out += fmt::format("{:0{}}", static_cast<int64_t>(number), digits + (number < 0 ? 1 : 0));
  else if (auto* whole = std::get_if<int64_t>(&argument))
    fmt::format_to(std::back_inserter(out), "{}", *whole);
  else
    out += NumberText(std::get<float>(argument));
}

}  // namespace

std::string NumberText(float value) { return fmt::format("{:.7G}", value); }

void AppendFormat(std::string& out, std::string_view pattern, std::span<const FormatArgument> arguments) {
  for (size_t at = 0; at < pattern.size(); at++) {
    char c = pattern[at];
    bool doubled = at + 1 < pattern.size() && pattern[at + 1] == c;
    if ((c == '{' || c == '}') && doubled) {
      out += c;
      at++;
      continue;
    }
    size_t end = c == '{' ? pattern.find('}', at) : std::string_view::npos;
    size_t index = 0;
    const char* from = pattern.data() + at + 1;
    if (end == std::string_view::npos) {
      out += c;
      continue;
    }
    auto [rest, error] = std::from_chars(from, pattern.data() + end, index);
    if (error != std::errc()) {
      out += c;
      continue;
    }
    std::string_view form(rest, pattern.data() + end);
    if (form.starts_with(':')) form.remove_prefix(1);
    if (index < arguments.size())
      AppendArgument(out, arguments[index], form);
    else
      Log::WarnOnce(std::string(pattern), "No value {} for the text \"{}\"", index, pattern);
    at = end;
  }
}

}  // namespace Engine
