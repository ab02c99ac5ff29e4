#pragma once
#include "Modeler.h"
#include "Motion.h"

namespace Art {

struct Figure {
  Art::Model Model;
  std::optional<Art::Animator> Motion;
  std::string Animator;      // the path of the animator for its template
  std::optional<Line> Icon;  // the "icon" line of its source, if any
};

/// Reads models, their animations, and looks: figures dressed and armed for rendering an icon or a sheet.
class Figures {
public:
  explicit Figures(const Palette& palette) : _palette(palette) {}

  Figure Read(const std::string& source, SourceReader& reader) const;
  Animator ReadMotion(const std::string& source, SourceReader& reader) const;

private:
  Figure ReadModel(const std::string& source, SourceReader& reader) const;
  Figure ReadLook(const std::string& source, SourceReader& reader) const;

  const Palette& _palette;
};

}  // namespace Art
