#pragma once
#include "engine/assets/AssetFiles.h"
#include "engine/assets/SettingsAsset.h"

namespace Engine {

/// The content of the game, by class and path: Assets::Load<Model>("Models/Hero").
///
/// Paths have no file extension; what follows a '#' names a part of the file. Everything loaded is cached and shared,
/// so loading it again costs a table lookup. Only the main thread may call; assets passed to Prepare are read and
/// decoded on worker threads.
class Assets {
public:
  /// Makes a T from the file or files at a path, or returns null when there are none. It throws with the reason when a
  /// file is broken.
  template <class T>
  using Reader = std::function<std::unique_ptr<T>(const AssetFiles& files, const std::string& path)>;

  enum class ReadOn { AnyThread, MainThread };

  /// Opens the content folders at the start of the program. Of several files with one path the first folder's counts.
  /// Everything loaded before is freed.
  static void Open(const std::vector<std::filesystem::path>& folders);
  /// Stops loading and clears the cache.
  static void Close();
  static const AssetFiles& Files();

  /// Makes a class loadable. Texts, settings, models, textures and atlases are built in; higher layers add their own
  /// kinds at the start of the program. The name denotes the kind in messages. A reader that loads other assets has to
  /// run on the main thread.
  template <class T>
  static void AddKind(std::string name, Reader<T> reader, ReadOn thread = ReadOn::AnyThread) {
    AddReader(typeid(T), std::move(name), thread,
              [reader](const AssetFiles& files, const std::string& path) -> Asset { return reader(files, path); });
  }

  /// The asset at this path. Logs and returns null when there is no such file. Throws, with the path and the reason,
  /// when the file is broken.
  template <class T>
  static const T* Load(std::string_view path) {
    if constexpr (IsPart<T>) {
      auto [file, part] = SplitPath(path);
      auto* whole = Load<typename PartOf<T>::Whole>(file);
      return whole ? PartOf<T>::Find(*whole, part) : nullptr;
    } else {
      return static_cast<const T*>(Get(typeid(T), path));
    }
  }

  /// Begins to read in the background what a later Load will ask for.
  template <class T>
  static void Prepare(std::string_view path) {
    if constexpr (IsPart<T>)
      Prepare<typename PartOf<T>::Whole>(SplitPath(path).first);
    else
      Begin(typeid(T), path);
  }

private:
  using Asset = std::shared_ptr<const void>;
  using AnyReader = std::function<Asset(const AssetFiles&, const std::string&)>;
  class Reading;
  struct Kind;
  struct Opened;

  static std::pair<std::string_view, std::string_view> SplitPath(std::string_view path);
  static std::unordered_map<std::type_index, Kind>& Kinds();
  static std::unique_ptr<Opened>& Current();

  static void AddReader(std::type_index type, std::string name, ReadOn thread, AnyReader reader);
  static const std::shared_ptr<Reading>& Find(std::type_index type, std::string_view path);
  static const void* Get(std::type_index type, std::string_view path);
  static void Begin(std::type_index type, std::string_view path);
};

}  // namespace Engine
