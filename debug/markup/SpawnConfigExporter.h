#pragma once
#include "debug/markup/ConfigExporter.h"
#include "engine/base/Color.h"
#include "shared/data/configs/SpawnConfigs.h"

namespace Features::Configuration {

/// A named place in a scene.
struct SpawnPoint {
  std::string Id;
  Optional<Handle<SceneObject>> Point;  // stands there and looks where a unit will look
  Engine::Color Color;                  // of its mark
  RECORD(Id, Point, Color)
};

/// The named places of a scene, for a document that is a SpawnConfig.
/// No scene of the game uses it, only the gallery.
template <class TConfig>
class SpawnConfigExporter : public ConfigExporter {
public:
  std::vector<SpawnPoint> SpawnPoints;

  std::string FileName() const override { return "SpawnPoints"; }
  std::string GetExportedFileContent() const override;
  void SetFromFileContent(std::string_view fileContent) override;
};

/// The places of the town.
struct HubSpawnConfigExporter : SpawnConfigExporter<Network::Shared::Configs::Hub::HubSpawnConfig> {
  RECORD(Config, SpawnPoints)
};

/// The places of the hall in which the boss waits.
struct UterusSpawnConfigExporter : SpawnConfigExporter<Network::Shared::Configs::Uterus::UterusSpawnConfig> {
  RECORD(Config, SpawnPoints)
};

}  // namespace Features::Configuration
