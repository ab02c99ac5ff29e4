/*
 * Builds an index of the content folders once and answers lookups from it. Files that differ only
 * in their extension share one entry. The pointers handed out lead into that map, so they hold as
 * long as the index does.
 */
#include "engine/assets/AssetFiles.h"

#include "engine/base/ReadFile.h"

namespace Engine {

// Without a slash rfind returns npos, and adding 1 wraps to 0, so the whole path is the name.
std::string AssetFile::Name() const { return Path.substr(Path.rfind('/') + 1); }

std::string AssetFile::Read() const { return ReadFile(Location); }

AssetFiles::AssetFiles(const std::vector<std::filesystem::path>& folders) {
  for (const auto& folder : folders)
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
      if (!entry.is_regular_file()) continue;
      std::string path = entry.path().lexically_relative(folder).generic_string();
      // The search starts behind the last slash, so dots in folder names do not count.
      // "Units/Imp.a.json" becomes "Units/Imp" and ".a.json".
      size_t dot = path.find('.', path.rfind('/') + 1);
      if (dot == std::string::npos) continue;

      AssetFile file{path.substr(0, dot), path.substr(dot), entry.path()};
      auto& files = _files[file.Path];
      auto isSame = [&](const AssetFile& other) { return other.Ending == file.Ending; };
      // Folders are visited in the given order, so a later file with the same path and extension
      // is dropped.
      if (std::ranges::none_of(files, isSame)) files.push_back(std::move(file));
    }
}

const AssetFile* AssetFiles::Find(std::string_view path, std::initializer_list<std::string_view> endings) const {
  auto found = _files.find(path);
  if (found == _files.end()) return nullptr;
  // The order of the extensions decides, not the order in which the files were found.
  for (std::string_view ending : endings)
    for (const AssetFile& file : found->second)
      if (file.Ending == ending) return &file;
  return nullptr;
}

std::vector<const AssetFile*> AssetFiles::List(std::string_view folder,
                                               std::initializer_list<std::string_view> endings) const {
  std::string start(folder);
  // The slash keeps "Units" from also matching "UnitsOld/Imp".
  if (!start.empty() && !start.ends_with('/')) start += '/';
  std::vector<const AssetFile*> list;
  // The map is sorted, so all paths with this beginning are neighbours and the loop can stop at
  // the first other one.
  for (auto i = _files.lower_bound(start); i != _files.end() && i->first.starts_with(start); ++i)
    for (const AssetFile& file : i->second)
      if (std::ranges::find(endings, file.Ending) != endings.end()) list.push_back(&file);
  return list;
}

}  // namespace Engine
