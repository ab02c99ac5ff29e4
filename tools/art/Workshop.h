#pragma once
#include "GlbFile.h"
#include "Picture.h"

namespace Art {

/// Makes the finished files of the game from the sources of its art, each file anew only when one of its sources or the
/// maker itself has changed.
class Workshop {
public:
  Workshop(std::string sources, std::string output);

  /// Makes what is out of date, on all cores. Returns the number of sources that could not be made.
  int MakeAll();
  /// Paints the models and looks whose path contains the text, each from four sides and in its clips.
  void PaintSheets(const std::string& text, const std::string& folder);

private:
  struct Figure {
    Art::Model Model;
    std::optional<Animator> Motion;
  };

  std::vector<std::string> Find(std::string_view ending) const;
  Animator ReadMotion(const std::string& source, SourceReader& reader) const;
  Figure BuildFigure(const std::string& source, SourceReader& reader) const;
  /// A figure dressed and armed, for icons and sheets.
  Figure BuildLook(const std::string& source, SourceReader& reader) const;
  void Make(const std::string& source, SourceReader& reader) const;
  bool IsFresh(const std::string& source) const;
  void Remember(const std::string& source, const SourceReader& reader) const;
  size_t Fingerprint(const std::string& file) const;

  std::string _sources, _output;
  size_t _maker;
  Palette _palette;
};

}  // namespace Art
