#pragma once
#include "debug/markup/ConfigExporter.h"
#include "engine/base/Color.h"

namespace Features::Configuration {

/// The round of a guard.
struct Route {
  std::string Id;
  Handle<SceneObject> Root;  // the objects right below it are the points, in their order
  Engine::Color Color;       // of its mark
  RECORD(Id, Root, Color)
};

/// The rounds of a scene. A document of them cannot be read back. No scene of the game uses it.
class RouteConfigExporter : public ConfigExporter {
public:
  std::vector<Route> Routes;
  bool SnapToNavMesh = true;  // an authoring option; the export does not move points

  std::string FileName() const override { return "Routes"; }
  std::string GetExportedFileContent() const override;
  void SetFromFileContent(std::string_view fileContent) override;

  RECORD(Config, Routes, SnapToNavMesh)
};

}  // namespace Features::Configuration
