#pragma once

namespace Engine {

/// A file of the content.
struct AssetFile {
  std::string Path;                // below the content folder, without ending: "Prefabs/Units/Imp"
  std::string Ending;              // from the first dot of the name on: ".json"
  std::filesystem::path Location;  // where it lies on this machine

  /// The last part of the path.
  std::string Name() const;
  /// All bytes. Fails when the file cannot be read.
  std::string Read() const;
};

/// Which files the content has. It is read once at the start and never changes, so every thread may ask it. Only what
/// it lists can be opened: a path from a document that someone sent cannot lead out of the content folders.
class AssetFiles {
public:
  /// A file that lies in several folders is taken from the first of them.
  explicit AssetFiles(const std::vector<std::filesystem::path>& folders);

  /// The file of this path that has one of these endings, the first ending first.
  const AssetFile* Find(std::string_view path, std::initializer_list<std::string_view> endings) const;

  /// The files of a folder and of all folders in it that have one of these endings, in order of path. No folder: all.
  std::vector<const AssetFile*> List(std::string_view folder, std::initializer_list<std::string_view> endings) const;

private:
  std::map<std::string, std::vector<AssetFile>, std::less<>> _files;  // by path
};

}  // namespace Engine
