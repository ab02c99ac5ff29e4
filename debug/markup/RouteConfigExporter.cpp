/*
 * Writes each route as its id and the positions of its root's children, then turns the whole list
 * into JSON; the opposite direction is refused.
 */
#include "debug/markup/RouteConfigExporter.h"

#include "engine/assets/AssetField.h"
#include "engine/base/JsonRecords.h"
#include "engine/scene/PartField.h"
#include "shared/data/configs/SpawnConfigs.h"
#include "shared/data/NetworkTypesExtensions.h"

namespace Features::Configuration {

DESCRIBE(Route)
DESCRIBE(RouteConfigExporter)

std::string RouteConfigExporter::GetExportedFileContent() const {
  Network::Shared::Configs::Routes::RoutesConfig config;
  for (const Route& route : Routes) {
    auto& written = config.Routes.emplace_back();
    written.Id = route.Id;
    // The order of the children becomes the order of the points, so rearranging them in the scene
    // changes the patrol.
    for (const Transform* point : route.Root->GetTransform().Children())
      written.Points.push_back(Network::AsNetworkVector(point->Position()));
  }
  return ToJson(config, NameTypes::Everywhere);
}

// Throws before it touches Routes, so the markers stay as they were.
void RouteConfigExporter::SetFromFileContent(std::string_view) {
  throw std::logic_error("a document of routes cannot be turned back into marks");
}

}  // namespace Features::Configuration
