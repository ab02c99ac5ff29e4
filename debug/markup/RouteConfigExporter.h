#pragma once
#include "debug/markup/ConfigExporter.h"
#include "engine/base/Color.h"

namespace Features::Configuration {

/// A guard's patrol route.
struct Route {
  std::string Id;
  Handle<SceneObject> Root;  // its children are the waypoints, in order
  Engine::Color Color;       // of its marker
  RECORD(Id, Root, Color)
};

/// Exports the routes of a scene. Importing is not supported and throws.
/// No scene of the game uses it.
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
