/*
 * Splits shader text line by line into GLSL for the two stages, plus the values, switches and
 * render state that its directives declare. The constructor hands the text to Read, which calls
 * itself for includes and passes the other directives on. All results accumulate in the same
 * members, so the order of lines matters across included files too.
 */
#include "engine/render/device/ShaderSource.h"

#include <sstream>

namespace Engine {

namespace {

// Stripping the carriage return lets directives match in files with Windows line ends. Blank text
// gives an empty view.
std::string_view Trimmed(std::string_view text) {
  size_t first = text.find_first_not_of(" \t\r");
  if (first == text.npos) return {};
  return text.substr(first, text.find_last_not_of(" \t\r") - first + 1);
}

/// Removes the first word from a line and returns it.
std::string_view TakeWord(std::string_view& line) {
  size_t end = std::min(line.find(' '), line.size());
  std::string_view word = line.substr(0, end);
  line = Trimmed(line.substr(end));
  return word;
}

}  // namespace

ShaderSource::ShaderSource(std::string_view text, const Include& include) { Read(text, include); }

// The stage selection is local to each call: included text starts out in both stages, and a stage
// directive inside it does not affect the lines after the include.
void ShaderSource::Read(std::string_view text, const Include& include) {
  bool forVertex = true, forFragment = true;
  while (!text.empty()) {
    size_t end = std::min(text.find('\n'), text.size());
    std::string_view line = text.substr(0, end), rest = Trimmed(line);
    // The last line may lack a newline; the limit then keeps the prefix within the text.
    text.remove_prefix(std::min(end + 1, text.size()));

    std::string_view word = TakeWord(rest);
    if (word == "#include") {
      if (rest.size() < 2) throw std::runtime_error("#include lacks a name");
      // Drops the first and last character, the quotes: "Surface" with quotes has 9 characters, of
      // which the middle 7 remain. The returned string lives until the nested Read ends, so its
      // views stay valid.
      Read(include(rest.substr(1, rest.size() - 2)), include);
    } else if (word == "#value") {
      std::string_view type = TakeWord(rest), name = TakeWord(rest);
      AddValue(type, name, rest);
    } else if (word == "#switch") {
      _switches.emplace_back(rest);
    } else if (word == "#state") {
      std::string_view what = TakeWord(rest);
      ReadState(what, rest);
    } else if (word == "#vertex" || word == "#fragment") {
      forVertex = word == "#vertex";
      forFragment = !forVertex;
    } else {
      // Appends the untrimmed line, so indentation survives. Unknown directives such as #define
      // also end up here and reach the GLSL compiler.
      if (forVertex) _vertex.append(line) += '\n';
      if (forFragment) _fragment.append(line) += '\n';
    }
  }
}

void ShaderSource::ReadState(std::string_view what, std::string_view value) {
  std::string state = fmt::format("{} {}", what, value);
  // Blending overwrites the depth mode, so a transparent shader that writes depth must state
  // "depth write" after its blend line.
  if (state == "blend alpha" || state == "blend add") {
    _state.Blending = value == "add" ? ShaderState::Blend::Add : ShaderState::Blend::Alpha;
    _state.DepthUse = ShaderState::Depth::Test;
    _state.CastsShadows = false;
  } else if (state == "depth write") {
    _state.DepthUse = ShaderState::Depth::Write;
  } else if (state == "depth none") {
    _state.DepthUse = ShaderState::Depth::None;
  } else if (state == "shadows none") {
    _state.CastsShadows = false;
  } else if (state == "sides both") {
    _state.IsDoubleSided = true;
  } else if (state == "sampling isotropic") {
    _state.Sampler = ShaderState::Sampling::Isotropic;
  } else if (state == "sampling clamp") {
    _state.Sampler = ShaderState::Sampling::Clamp;
  } else if (state == "sampling copy") {
    _state.Sampler = ShaderState::Sampling::Copy;
  } else if (state == "sampling srgb") {
    _state.Sampler = ShaderState::Sampling::Srgb;
  } else {
    throw std::runtime_error(fmt::format("unknown line: #state {}", state));
  }
}

void ShaderSource::AddValue(std::string_view type, std::string_view name, std::string_view initial) {
  ShaderValue value{std::string(type), PropertyId(name)};
  if (type == "sampler2D") {
    value.Default = initial == "white" ? Vector4(1) : initial == "black" ? Vector4(0, 0, 0, 1) : Vector4(0);
  } else if (type == "float" || type == "vec4") {
    std::istringstream numbers{std::string(initial)};
    // Missing numbers stay 0: a float with the default 0.5 becomes (0.5, 0, 0, 0).
    for (int i = 0; i < 4; i++) numbers >> value.Default[i];
  } else {
    throw std::runtime_error(fmt::format("#value {} has the unknown type {}", name, type));
  }
  // Both stages get the declaration, whichever is selected, at the point of the directive. GLSL
  // requires it to come before the first use.
  std::string line = fmt::format("uniform {} {};\n", type, name);
  _vertex += line;
  _fragment += line;
  _values.push_back(std::move(value));
}

}  // namespace Engine
