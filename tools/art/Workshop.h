#pragma once
#include "Figures.h"
#include "GlbFile.h"
#include "Picture.h"

namespace Art {

/// Builds the game's assets from the art sources, incrementally: a file is rebuilt only when one of its sources or this
/// tool has changed.
class Workshop {
public:
  Workshop(std::string sources, std::string output);

  /// Builds what is out of date, on all cores. Returns the number of sources that failed to build.
  int MakeAll();
  /// Renders a contact sheet for every model and look whose path contains `text`, with the clips whose names contain
  /// `movements`, and one image of all of them at their size on a phone.
  void PaintSheets(const std::string& text, const std::string& movements) const;

private:
  /// One source being built, its includes, and its output files.
  struct Work {
    std::string Source;
    SourceReader Reader;
    std::vector<std::string> Made;
  };

  std::vector<std::string> Find(std::initializer_list<std::string_view> endings) const;
  void Make(Work& work) const;
  /// The full path of an output file. Creates its folder.
  std::string Target(const std::string& path, Work& work) const;
  bool IsFresh(const std::string& source) const;
  void Remember(const Work& work) const;
  /// The output files listed in a source's build notes.
  std::vector<std::string> MadeFrom(const std::string& source) const;
  /// Reports files that two sources both produce, where the slower one would win. Returns their number.
  int FindClashes(const std::vector<std::string>& sources) const;
  std::filesystem::path NotesOf(const std::string& source) const;
  /// Removes the outputs of changed or deleted sources: a changed one may no longer produce all of them.
  void ClearAway() const;
  size_t Fingerprint(const std::string& file) const;

  std::string _sources, _output;
  size_t _maker;
  Palette _palette;
  Figures _figures;
};

}  // namespace Art
