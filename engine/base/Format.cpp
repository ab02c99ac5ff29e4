/*
 * Fills patterns such as "{0:N1}" with typed arguments. AppendFormat walks the pattern from left
 * to right, copies plain characters and passes each placeholder that ReadPlaceholder recognises,
 * with its argument, to AppendArgument, which picks the notation by the first letter of the form.
 * Output is appended, so what the caller's string already held stays.
 */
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
  // Steps back three digits at a time from the decimal point, or from the end without one, and
  // stops before a comma could follow the sign: "-1234567.5" becomes "-1,234,567.5".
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
  // A form without digits, such as "F", arrives here as 0.
  digits = std::clamp(digits, 0, 15);
  char kind = form.empty() ? 0 : form[0];
  double number = NumberOf(argument);
  // F and N round before they format. D drops the fraction, and since its width includes the sign,
  // a negative number gets one more: -5 as D2 is "-05".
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

/// A place in a pattern that an argument fills: "{0:F1}".
struct Placeholder {
  size_t Index = 0;
  std::string_view Form;
  size_t Length = 0;  // with its braces
};

/// The placeholder with which a text begins, if it begins with one.
std::optional<Placeholder> ReadPlaceholder(std::string_view text) {
  size_t end = text.find('}');
  // Reads text[0] unchecked, so the text must not be empty; the loop in AppendFormat ensures that.
  if (text[0] != '{' || end == std::string_view::npos) return {};
  Placeholder place;
  place.Length = end + 1;
  auto [rest, error] = std::from_chars(text.data() + 1, text.data() + end, place.Index);
  // Braces without a leading index, such as "{name}", are no placeholder, and the caller copies
  // them as plain text.
  if (error != std::errc()) return {};
  place.Form = {rest, text.data() + end};
  if (place.Form.starts_with(':')) place.Form.remove_prefix(1);
  return place;
}

}  // namespace

std::string NumberText(float value) { return fmt::format("{:.7G}", value); }

void AppendFormat(std::string& out, std::string_view pattern, std::span<const FormatArgument> arguments) {
  for (std::string_view rest = pattern; !rest.empty();) {
    char c = rest[0];
    if ((c == '{' || c == '}') && rest.substr(1).starts_with(c)) {
      out += c;
      rest.remove_prefix(2);
    } else if (std::optional<Placeholder> place = ReadPlaceholder(rest)) {
      if (place->Index < arguments.size())
        AppendArgument(out, arguments[place->Index], place->Form);
      else
        Log::WarnOnce(std::string(pattern), "No value {} for the text \"{}\"", place->Index, pattern);
      rest.remove_prefix(place->Length);
    } else {
      out += c;
      rest.remove_prefix(1);
    }
  }
}

}  // namespace Engine
