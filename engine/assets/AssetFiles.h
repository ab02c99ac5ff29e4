#pragma once

namespace Engine {

/// A file of the content.
struct AssetFile {
  std::string Path;                // below the content folder, without extension: "Prefabs/Units/Imp"
  std::string Ending;              // the extension, from the name's first dot: ".json"
  std::filesystem::path Location;  // the full path on this machine

  /// The last part of the path.
  std::string Name() const;
  /// All bytes. Throws when the file cannot be read.
  std::string Read() const;
};

/// The index of the content's files. It is read once at the start and never changes, so every thread may query it. Only
/// what it lists can be opened: a path from an untrusted document cannot lead out of the content folders.
class AssetFiles {
public:
  /// A file that lies in several folders is taken from the first of them.
  explicit AssetFiles(const std::vector<std::filesystem::path>& folders);

  /// The file of this path with one of these extensions, which are tried in order.
  const AssetFile* Find(std::string_view path, std::initializer_list<std::string_view> endings) const;

  /// The files of a folder and its subfolders that have one of these extensions, in order of path. An empty folder name
  /// lists all.
  std::vector<const AssetFile*> List(std::string_view folder, std::initializer_list<std::string_view> endings) const;

private:
  std::map<std::string, std::vector<AssetFile>, std::less<>> _files;  // by path
};

}  // namespace Engine
