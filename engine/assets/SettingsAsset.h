#pragma once
#include "engine/assets/AssetFiles.h"
#include "engine/assets/PartOf.h"

namespace Engine {

class RecordType;

/// A record that the game is set up with, in a file of its own:
/// Assets::Load<NetworkSettings>("Configs/NetworkSettings"). Its extension, ".settings.json", keeps it apart from the
/// configuration documents beside it.
class SettingsAsset {
public:
  explicit SettingsAsset(std::string text) : _text(std::move(text)) {}

  /// The record, read at the first call. One file holds one kind of record.
  const void* Read(const RecordType& type, const std::function<std::shared_ptr<void>()>& make) const;

private:
  std::string _text;
  mutable std::shared_ptr<void> _record;
  mutable const RecordType* _type = nullptr;
};

std::unique_ptr<SettingsAsset> ReadSettings(const AssetFiles& files, const std::string& path);

/// Standalone records; components are records, too, but parts of templates.
template <class T>
concept IsSettings = requires {
  T::Describe();
}
&&!requires { T::HasOtherMembers; };

template <IsSettings T>
struct PartOf<T> {
  using Whole = SettingsAsset;
  static const T* Find(const SettingsAsset& settings, std::string_view) {
    return static_cast<const T*>(settings.Read(T::Describe(), [] { return std::make_shared<T>(); }));
  }
};

}  // namespace Engine
