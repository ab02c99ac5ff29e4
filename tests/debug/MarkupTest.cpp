/*
 * Checks the exporters that turn marks in a scene into configuration documents and back, and the
 * helper that picks grass. Spawn documents go both ways: SetFromFileContent puts up marks and
 * GetExportedFileContent writes them out again. Routes are only written. The shipped documents
 * serve as input, so a change to them is checked here as well.
 */
#include <gtest/gtest.h>

#include "debug/markup/GrassPlacer.h"
#include "debug/markup/RouteConfigExporter.h"
#include "debug/markup/SpawnConfigExporter.h"
#include "engine/assets/Assets.h"
#include "engine/base/JsonRecords.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/Frame.h"
#include "shared/data/NetworkTypesExtensions.h"

namespace Features::Configuration {
namespace {

using namespace Network::Shared::Configs;

class MarkupTest : public testing::Test {
protected:
  MarkupTest() { Assets::Open({"assets"}); }
  ~MarkupTest() override { Scenes::Clear(); }

  /// The text of a document after its marks were put up, and put up again from what they gave.
  template <class TExporter, class TConfig>
  void ExpectSameAfterJourney(const char* path) {
    const std::string& document = Assets::Load<TextAsset>(path)->Text;
    auto& exporter = SceneObject::Make("Exporter").Add<TExporter>();
    // The exporter is moved and turned on purpose: a mix-up of local and world coordinates would
    // shift each point and show up below.
    exporter.GetTransform().SetPose({3, 1, -7}, FromEuler({0, 33, 0}));
    exporter.SetFromFileContent(document);
    std::string first = exporter.GetExportedFileContent();
    auto written = FromJson<TConfig>(first).SpawnPoints, meant = FromJson<TConfig>(document).SpawnPoints;
    ASSERT_EQ(written.size(), meant.size());
    for (size_t i = 0; i < meant.size(); i++) {
      EXPECT_EQ(written[i].Id, meant[i].Id);
      EXPECT_EQ(Network::AsEngineVector(written[i].Position), Network::AsEngineVector(meant[i].Position));
      // Angles are compared as directions, so -90 and 270 count as equal: their difference of 360
      // leaves no remainder.
      EXPECT_EQ(std::remainder(written[i].Rotation.y - meant[i].Rotation.y, 360), 0) << meant[i].Id.View();
    }
    // The first text may be laid out differently from the shipped one, but reading and writing it
    // again must not change a character.
    exporter.SetFromFileContent(first);
    EXPECT_EQ(exporter.GetExportedFileContent(), first);
    // The second reading replaced the marks of the first. Settling lets the old ones go, and the
    // count then shows that none were left behind.
    Frame::Settle();
    EXPECT_EQ(exporter.GetTransform().Children().size(), exporter.SpawnPoints.size());
  }
};

TEST_F(MarkupTest, NoPlaceMovesOrTurnsWhenItIsReadAndWritten) {
  ExpectSameAfterJourney<HubSpawnConfigExporter, Hub::HubSpawnConfig>("Configs/HubSpawnConfig");
  ExpectSameAfterJourney<UterusSpawnConfigExporter, Uterus::UterusSpawnConfig>("Configs/UterusSpawnConfig");
}

TEST_F(MarkupTest, ADocumentNamesTheTypeOfEachRecord) {
  auto& exporter = SceneObject::Make("Exporter").Add<HubSpawnConfigExporter>();
  SceneObject& mark = SceneObject::Make("Mark");
  // A turn of -90 degrees is written as 270.
  mark.GetTransform().SetPose({0, 0, 1.5f}, FromEuler({0, -90, 0}));
  exporter.SpawnPoints = {{"Well, Shared", Handle(mark), {}}};
  // The whole text is compared, so the order of fields, the indentation and the type name in each
  // nested record are all fixed by this case.
  EXPECT_EQ(exporter.GetExportedFileContent(), R"({
  "$type": "Network.Shared.Configs.Hub.HubSpawnConfig",
  "SpawnPoints": [
    {
      "$type": "Network.Shared.Configs.Spawn.SpawnPoint",
      "Id": "Well, Shared",
      "Position": {
        "$type": "Network.Shared.Configs.Math.Vector3Network",
        "x": 0,
        "y": 0,
        "z": 1.5
      },
      "Rotation": {
        "$type": "Network.Shared.Configs.Math.Vector3Network",
        "x": 0,
        "y": 270,
        "z": 0
      }
    }
  ]
})");
}

TEST_F(MarkupTest, ABrokenDocumentLeavesTheMarksAlone) {
  auto& exporter = SceneObject::Make("Exporter").Add<HubSpawnConfigExporter>();
  exporter.SpawnPoints = {{"Well", Handle(SceneObject::Make("Mark")), {}}};
  // The document is valid JSON with a number where a list belongs. Reading must fail before the
  // old marks are touched, and settling would reveal a destruction that was merely put off.
  EXPECT_THROW(exporter.SetFromFileContent("{ \"SpawnPoints\": 7 }"), JsonError);
  Frame::Settle();
  ASSERT_EQ(exporter.SpawnPoints.size(), 1u);
  EXPECT_TRUE(exporter.SpawnPoints[0].Point);
}

TEST_F(MarkupTest, ARouteIsWrittenPointByPoint) {
  auto& exporter = SceneObject::Make("Exporter").Add<RouteConfigExporter>();
  SceneObject& root = SceneObject::Make("Round");
  root.GetTransform().SetPosition({10, 0, 0});
  // The heights along z are out of order on purpose: points follow the order of the children and
  // are not sorted.
  for (float z : {3.0f, 1.0f, 2.0f})
    SceneObject::Make("Point", &root.GetTransform()).GetTransform().SetLocalPosition({0, 0, z});
  exporter.Routes = {{"guard", root, {}}, {"nobody", SceneObject::Make("Empty"), {}}};
  auto routes = FromJson<Routes::RoutesConfig>(exporter.GetExportedFileContent()).Routes;
  ASSERT_EQ(routes.size(), 2u);
  ASSERT_EQ(routes[0].Points.size(), 3u);
  // Points are written in world coordinates, so x comes from the root at 10.
  EXPECT_EQ(routes[0].Points[1].x, 10);
  EXPECT_EQ(routes[0].Points[1].z, 1);
  // A root without children still gives a route, just an empty one.
  EXPECT_TRUE(routes[1].Points.empty());
  EXPECT_THROW(exporter.SetFromFileContent(exporter.GetExportedFileContent()), std::logic_error);
}

TEST_F(MarkupTest, GrassComesUpByItsWeight) {
  auto& placer = SceneObject::Make("Placer").Add<GrassPlacer>();
  // Without settings there is nothing to draw from, and the result is null.
  EXPECT_FALSE(placer.GetVariation());
  GrassVariations variations{{{.Weight = 1}, {.Weight = 0}, {.Weight = 3}}};
  placer.Settings = &variations;
  std::array<int, 3> drawn{};
  // The result points into the list of variations, so the distance from its start is the index;
  // at() throws if it lies outside. A weight of 1 in 4 gives about 1000 draws.
  for (int i = 0; i < 4000; i++) drawn.at(placer.GetVariation() - variations.Variations.data())++;
  EXPECT_NEAR(drawn[0], 1000, 150);
  EXPECT_EQ(drawn[1], 0);
}

TEST_F(MarkupTest, ALayerIsInAMaskWhenItsBitIsSet) {
  // The mask has bits 1 and 31 set. Layers -1, 32 and 33 have no bit in 32 and must give false,
  // although shifting by them would be undefined.
  for (int layer = -1; layer <= 33; layer++)
    EXPECT_EQ(GrassPlacer::IsInLayerMask(layer, 0x8000'0002), layer == 1 || layer == 31) << layer;
}

}  // namespace
}  // namespace Features::Configuration
