#pragma once
#include "Modeler.h"
#include "Motion.h"

namespace Art {

struct Figure {
  Art::Model Model;
  std::optional<Art::Animator> Motion;
  std::string Animator;      // the path of the behaviour with which it stands on the stage
  std::optional<Line> Icon;  // how its icon is seen, if it has one
};

/// Reads models, the movements that go with them, and looks: figures dressed and armed for their pictures.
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
