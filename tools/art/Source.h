#pragma once
#include "engine/base/Math.h"

namespace Art {

using namespace Engine;

/// A colour in linear RGB, as shading needs it.
using LinearColor = glm::vec3;

/// One command of an art source. In "ball Head at 0 .1 0 size .2 color skin" the command is "ball", "Head" a plain
/// word, and at, size and color are options. Errors throw, and name the file and the line.
class Line {
public:
  Line(std::string place, std::vector<std::string> words) : _place(std::move(place)), _words(std::move(words)) {}

  const std::string& Command() const { return _words[0]; }
  const std::vector<std::string>& Words() const { return _words; }
  std::string Word(size_t index) const;
  bool Is(std::string_view command) const { return _words[0] == command; }

  bool Has(std::string_view option) const;
  std::string Text(std::string_view option, std::string_view fallback) const;
  float Number(std::string_view option, float fallback) const;
  /// The word at this index as a number. Throws when it is not one.
  float Number(size_t index) const;
  /// Three numbers; a single one counts for all three.
  Vector3 Triple(std::string_view option, Vector3 fallback) const;
  /// All numbers that follow the option.
  std::vector<float> Numbers(std::string_view option) const;

  [[noreturn]] void Fail(std::string_view complaint) const;

private:
  size_t Find(std::string_view option) const;

  std::string _place;
  std::vector<std::string> _words;
};

/// The four numbers after "area": min x and z, then max x and z.
std::array<float, 4> Area(const Line& line);

/// Reads art sources: one command a line, "#" followed by a space starts a comment. "include FILE" inserts another
/// file, "let NAME VALUE" makes $NAME stand for a value, and "default NAME VALUE" does so where none is set. All paths
/// are relative to the art folder.
class SourceReader {
public:
  explicit SourceReader(std::string root) : _root(std::move(root)) {}

  std::vector<Line> Read(const std::string& file);
  /// Everything that was read, for telling whether a finished file is still up to date.
  const std::set<std::string>& Files() const { return _files; }

private:
  void ReadInto(const std::string& file, std::map<std::string, std::string>& values, std::vector<Line>& lines);

  std::string _root;
  std::set<std::string> _files;
  std::set<std::string> _open;  // the current chain of includes
};

/// The named colours of the world and the UI. They are written as sRGB "#rrggbb" and stored as linear values.
class Palette {
public:
  explicit Palette(const std::vector<Line>& lines);

  /// A colour by name or as "#rrggbb"; each "*0.8" after it darkens it.
  LinearColor Find(const std::string& text, const Line& line) const;

private:
  std::map<std::string, LinearColor> _colors;
};

/// Converts sRGB "#rrggbb" to a linear colour.
LinearColor FromHex(std::string_view text);
std::string ToHex(LinearColor color);

}  // namespace Art
