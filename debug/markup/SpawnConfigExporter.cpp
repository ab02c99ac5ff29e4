/*
 * Converts between spawn point markers and a JSON document, with one template for both levels.
 * Export writes each marker's id and rounded pose. Import parses the text, destroys the old
 * markers and makes new ones as children of this object.
 */
#include "debug/markup/SpawnConfigExporter.h"

#include "engine/assets/AssetField.h"
#include "engine/base/JsonRecords.h"
#include "engine/scene/PartField.h"
#include "shared/data/NetworkTypesExtensions.h"

namespace Features::Configuration {

DESCRIBE(SpawnPoint)
DESCRIBE(HubSpawnConfigExporter)
DESCRIBE(UterusSpawnConfigExporter)

namespace {

/// Rounds to a thousandth, so that a document survives repeated import and export unchanged, although converting
/// rotations changes the last digits.
Vector3 Rounded(Vector3 value) {
  for (int axis = 0; axis < 3; axis++) value[axis] = float(Round(value[axis], 3)) + 0.0f;  // + 0 turns -0 into 0
  return value;
}

Vector3 Angles(Quaternion rotation) {
  Vector3 degrees = Rounded(ToEuler(rotation));
  // This has to follow the rounding, which can lift 359.9996 to 360; the remainder then makes it
  // 0.
  for (int axis = 0; axis < 3; axis++) degrees[axis] = std::fmod(degrees[axis], 360.0f);
  return degrees;
}

}  // namespace

template <class TConfig>
std::string SpawnConfigExporter<TConfig>::GetExportedFileContent() const {
  TConfig config;
  for (const SpawnPoint& point : SpawnPoints) {
    auto& written = config.SpawnPoints.emplace_back();
    written.Id = point.Id;
    // A point without an object is still exported, with its id and the default position and
    // rotation.
    if (!point.Point) continue;
    const Transform& place = point.Point->GetTransform();
    written.Position = Network::AsNetworkVector(Rounded(place.Position()));
    written.Rotation = Network::AsNetworkVector(Angles(place.Rotation()));
  }
  return ToJson(config, NameTypes::Everywhere);
}

template <class TConfig>
void SpawnConfigExporter<TConfig>::SetFromFileContent(std::string_view fileContent) {
  // Parsing comes first, so a document that throws here leaves the current markers alone.
  auto config = FromJson<TConfig>(fileContent);
  for (const SpawnPoint& point : std::exchange(SpawnPoints, {}))
    if (point.Point) point.Point->Destroy();
  for (const auto& point : config.SpawnPoints) {
    SceneObject& mark = SceneObject::Make(std::string(point.Id), &GetTransform());
    mark.GetTransform().SetPose(Network::AsEngineVector(point.Position),
                                FromEuler(Network::AsEngineVector(point.Rotation)));
    // The document holds no colours, so an imported marker gets the default one.
    SpawnPoints.push_back({mark.Name(), Handle(mark), {}});
  }
}

}  // namespace Features::Configuration

// The member functions are defined in this file, so each further config type needs its own
// instantiation here.
template class Features::Configuration::SpawnConfigExporter<Network::Shared::Configs::Hub::HubSpawnConfig>;
template class Features::Configuration::SpawnConfigExporter<Network::Shared::Configs::Uterus::UterusSpawnConfig>;
