#pragma once
#include "engine/assets/AssetFiles.h"
#include "shared/data/configs/Configuration.h"

namespace ContentCheck {

using namespace Engine;

/// Error messages, each with its location: "UnitsConfig.Data[Imp].Model: …".
using Problems = std::vector<std::string>;

/// The name of a type without its namespaces.
std::string_view ShortName(std::string_view fullName);

/// The asset folders: hand-written and generated.
inline const std::vector<std::filesystem::path> AssetFolders = {"assets", "build/assets"};

/// The configuration documents of a folder. What cannot be read becomes a problem, and the rest is checked all the
/// same.
class Content {
public:
  Content(const std::filesystem::path& folder, Problems& problems);

  const std::vector<Network::Shared::Configs::Configuration>& Documents() const { return _documents; }

  /// The document of one kind; an empty record in its place when it is missing.
  template <class T>
  const T& Get() const {
    for (const auto& document : _documents)
      if (auto* record = document.As<T>()) return *record;
    static const T none;
    return none;
  }

private:
  void Read(const AssetFile& file, Problems& problems);
  void ReportMissing(Problems& problems) const;

  std::vector<Network::Shared::Configs::Configuration> _documents;
};

}  // namespace ContentCheck
