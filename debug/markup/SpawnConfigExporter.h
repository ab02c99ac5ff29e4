#pragma once
#include "debug/markup/ConfigExporter.h"
#include "engine/base/Color.h"
#include "shared/data/configs/SpawnConfigs.h"

namespace Features::Configuration {

/// A named place in a scene.
struct SpawnPoint {
  std::string Id;
  Optional<Handle<SceneObject>> Point;  // gives the unit's position and rotation
  Engine::Color Color;                  // of its marker
  RECORD(Id, Point, Color)
};

/// Exports and imports the spawn points of a scene as a SpawnConfig document.
/// No scene of the game uses it, only the gallery.
template <class TConfig>
class SpawnConfigExporter : public ConfigExporter {
public:
  std::vector<SpawnPoint> SpawnPoints;

  std::string FileName() const override { return "SpawnPoints"; }
  std::string GetExportedFileContent() const override;
  void SetFromFileContent(std::string_view fileContent) override;
};

/// The spawn points of the town.
struct HubSpawnConfigExporter : SpawnConfigExporter<Network::Shared::Configs::Hub::HubSpawnConfig> {
  RECORD(Config, SpawnPoints)
};

/// The spawn points of the boss level.
struct UterusSpawnConfigExporter : SpawnConfigExporter<Network::Shared::Configs::Uterus::UterusSpawnConfig> {
  RECORD(Config, SpawnPoints)
};

}  // namespace Features::Configuration
