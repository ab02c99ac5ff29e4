/*
 * Checks by drawing a small room that baked lightmaps and static batching work on instantiated
 * templates. The fixture writes textures and templates to a temporary folder, MakeRoom adds the
 * root components under test and instantiates the room, and DrawRoom renders it. The tests then
 * compare single pixels or the list of active renderers. MakeRoom has to come before DrawRoom.
 */
#include "engine/render/RenderClasses.h"
#include "engine/scene/SceneClasses.h"
#include "engine/scene/Template.h"
#include "rendering/RenderingClasses.h"
#include "Stage.h"
#include "TemporaryFolder.h"

namespace Rendering {
namespace {

/// A template of four white quads, one in each quarter of the screen, with a lamp in front of them.
class BakedEnvironmentTest : public Stage {
protected:
  BakedEnvironmentTest() {
    AddSceneClasses();
    AddRenderClasses();
    AddRenderingClasses();
    // Red on the left half and green on the right, so a pixel's colour tells which part of the
    // atlas was sampled.
    TextureData atlas(4, 1);
    atlas.SetPixels({Red, Red, Green, Green});
    WritePng(atlas, _content.Path / "Atlas.png");
    WritePng(TextureData(1, 1, Blue), _content.Path / "Blue.png");
    _content.Write("Quad.template.json",
                   R"({ "name": "Quad", "components": { "MeshFilter": {}, "MeshRenderer": {} } })");
  }

  /// Instantiates the room with these components on its root.
  SceneObject& MakeRoom(const std::string& components) {
    _content.Write("Room.template.json", R"({ "name": "Room", "components": {)" + components + R"(}, "children": [
        { "name": "A", "template": "Quad", "position": [-1, 1, 0] },
        { "name": "B", "template": "Quad", "position": [1, 1, 0] },
        { "name": "C", "template": "Quad", "position": [-1, -1, 0] },
        { "name": "D", "template": "Quad", "position": [1, -1, 0] },
        { "name": "Lamp", "position": [0, 0, -1], "components": { "Light": { "Intensity": 2 } } } ] })");
    Assets::Open({_content.Path, "assets"});
    auto& room = const_cast<SceneObject&>(Assets::Load<ObjectTemplate>("Room")->Root());
    // The quad exists only in memory, so the template files can't name it. It is set on the loaded
    // template before the copy is made, so the components find their mesh from the start.
    for (MeshFilter* filter : room.FindAllInChildren<MeshFilter>()) filter->SetMesh(&_quad);
    return Instantiate(room, {{4, 0, 4}, NoRotation});
  }

  TextureData DrawRoom() {
    // Two units in front of the room, which stands at z = 4; the lamp is between them at z = 3.
    Eye->GetTransform().SetPosition({4, 0, 2});
    return Draw();
  }

  TemporaryFolder _content;
  Mesh _quad = Quad(1.8f);
};

TEST_F(BakedEnvironmentTest, EachRendererIsLitByItsRegionOfItsLightmapAndNotByTheBakedLamp) {
  MakeRoom(R"(
      "StaticBatchingController": { "Chunks": [{ "Renderers": ["A", "B", "C", "D"] }] },
      "PrefabLightMapHolder": { "Lightmaps": ["Atlas", "Blue"], "BakedLights": ["Lamp"], "RenderersLightmapData": [
          { "Renderer": "A", "LightmapIndex": 0, "LightmapScaleOffset": [0.25, 1, 0.125, 0] },
          { "Renderer": "B", "LightmapIndex": 0, "LightmapScaleOffset": [0.75, 1, 0.125, 0] },
          { "Renderer": "C", "LightmapIndex": 1 },
          { "Renderer": "D", "LightmapIndex": 2 } ] })");
  // A takes u from 0.125 to 0.375, the centres of the two red texels, so it is all red. B takes
  // 0.125 to 0.875, from the first centre to the last, so it is red on its left (38) and green on
  // its right (58). D asks for index 2 of two lightmaps and stays black, as the lamp is listed as
  // baked.
  TextureData picture = DrawRoom();
  EXPECT_TRUE(Is(picture.At(16, 48), Red));
  EXPECT_TRUE(Is(picture.At(38, 48), Red));
  EXPECT_TRUE(Is(picture.At(58, 48), Green));
  EXPECT_TRUE(Is(picture.At(16, 16), Blue));
  EXPECT_TRUE(Is(picture.At(48, 16), Black)) << "no such lightmap, and no light";
}

TEST_F(BakedEnvironmentTest, OnlyTheRenderersOfOneChunkAreMerged) {
  SceneObject& room = MakeRoom(R"(
      "StaticBatchingController": { "Chunks": [{ "Renderers": ["A", "B"] }, { "Renderers": ["C"] }] })");
  std::vector<std::string> drawn;
  for (MeshRenderer* renderer : room.FindAllInChildren<MeshRenderer>())
    if (renderer->IsActive()) drawn.push_back(renderer->GetObject().Name());
  // A and B become one merged renderer and C's chunk another, while their own renderers are
  // inactive. D is in no chunk and keeps its own.
  EXPECT_EQ(drawn, (std::vector<std::string>{"D", "Merged", "Merged"}));
  TextureData picture = DrawRoom();
  // All four quarters must still be lit, so merging has neither lost nor moved a quad. Without
  // baked data the lamp lights them.
  for (int x : {16, 48})
    for (int y : {16, 48}) EXPECT_GT(picture.At(x, y).R, 100) << x << ", " << y;
}

}  // namespace
}  // namespace Rendering
