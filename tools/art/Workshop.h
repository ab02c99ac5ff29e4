#pragma once
#include "Figures.h"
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
  /// Paints every model and look whose path contains the text on a sheet of its own, with the movements whose
  /// names contain the second text, and all of them side by side as small as on a phone.
  void PaintSheets(const std::string& text, const std::string& movements) const;

private:
  /// One source on the bench, what it includes, and what has come of it.
  struct Work {
    std::string Source;
    SourceReader Reader;
    std::vector<std::string> Made;
  };

  std::vector<std::string> Find(std::initializer_list<std::string_view> endings) const;
  void Make(Work& work) const;
  /// Where a finished file goes. Its folder is there afterwards.
  std::string Target(const std::string& path, Work& work) const;
  bool IsFresh(const std::string& source) const;
  void Remember(const Work& work) const;
  /// What the notes on a source say that it has become.
  std::vector<std::string> MadeFrom(const std::string& source) const;
  /// Complains about files that two sources make: the slower one would win. Returns their number.
  int FindClashes(const std::vector<std::string>& sources) const;
  std::filesystem::path NotesOf(const std::string& source) const;
  /// Removes what was made from sources that have changed or are gone: a changed one may no longer make all of it.
  void ClearAway() const;
  size_t Fingerprint(const std::string& file) const;

  std::string _sources, _output;
  size_t _maker;
  Palette _palette;
  Figures _figures;
};

}  // namespace Art
