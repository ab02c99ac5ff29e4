#include "engine/render/InForeground.h"
#include "engine/render/Light.h"
#include "engine/render/Quality.h"
#include "engine/render/SceneLight.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/render/StaticMeshes.h"
#include "engine/scene/Layers.h"
#include "Stage.h"

namespace Engine {
namespace {

const PropertyId ColorId("_Color");

class PictureTest : public Stage {};

TEST_F(PictureTest, ShowsThingsWhereTheyStandAndOnlyFromTheFront) {
  Mesh quad = Quad(1);
  Put(quad, {1, 1, 0}, "Unlit", {1, 0, 0, 1});
  MeshRenderer& turned = Put(quad, {-1, 1, 0}, "Unlit", {0, 1, 0, 1});
  turned.GetTransform().SetRotation(FromEuler({0, 180, 0}));
  TextureData picture = Draw();
  EXPECT_TRUE(Is(picture.At(48, 48), Red));  // to the right and up
  EXPECT_TRUE(Is(picture.At(16, 48), Black));
  EXPECT_TRUE(Is(picture.At(48, 16), Black));

  ViewportPoint point = Eye->WorldToViewport({1, 1, 0});
  EXPECT_NEAR(point.Position.x, 0.75f, 1e-4f);
  EXPECT_NEAR(point.Position.y, 0.75f, 1e-4f);
  EXPECT_NEAR(point.Distance, 2, 1e-4f);
  EXPECT_FALSE(Eye->WorldToViewport({0, 0, -3}).IsInFront());
}

TEST_F(PictureTest, AColourComesOutAsItWasWritten) {
  Mesh quad = Quad(10);
  Put(quad, {0, 0, 0}, "Unlit", ParseColor("#a06428"));
  for (bool isHdr : {false, true}) {
    Eye->Hdr = isHdr;
    EXPECT_TRUE(Is(Draw().At(32, 32), {0xa0, 0x64, 0x28, 255}));
  }
}

TEST_F(PictureTest, CamerasTakeTheirLayersAndAnInactiveThingIsNotDrawn) {
  Mesh quad = Quad(10);
  MeshRenderer& near = Put(quad, {0, 0, 0}, "Unlit", {1, 0, 0, 1});
  MeshRenderer& far = Put(quad, {0, 0, 1}, "Unlit", {0, 1, 0, 1});
  near.GetObject().SetLayer(3);
  EXPECT_TRUE(Is(Draw().At(32, 32), Red));
  Eye->Layers = ~Layers::Bit(3);
  EXPECT_TRUE(Is(Draw().At(32, 32), Green));
  far.GetObject().SetActive(false);
  EXPECT_TRUE(Is(Draw().At(32, 32), Black));
  Eye->Layers = 0;
  near.GetObject().SetLayer(0);
  EXPECT_TRUE(Is(Draw().At(32, 32), Black));
}

TEST_F(PictureTest, AnOwnMaterialChangesNothingElse) {
  Mesh quad = Quad(1);
  MeshRenderer& left = Put(quad, {-1, 0, 0}, "Unlit", {0, 1, 0, 1});
  MeshRenderer& right = Put(quad, {1, 0, 0}, "Unlit", {0, 1, 0, 1});
  right.SetMaterial(left.SharedMaterial());
  right.OwnMaterial()->SetColor(ColorId, {1, 0, 0, 1});
  TextureData picture = Draw();
  EXPECT_TRUE(Is(picture.At(16, 32), Green));
  EXPECT_TRUE(Is(picture.At(48, 32), Red));
  EXPECT_EQ(right.OwnMaterial(), right.SharedMaterial());
}

TEST_F(PictureTest, AMaterialForOnePartLeavesThoseBeforeItAsTheyWere) {
  Mesh quad = Quad(1);
  MeshRenderer& thing = Put(quad, {0, 0, 0}, "Unlit", {});
  auto second = std::make_shared<Material>("RPG/Lit"), fourth = std::make_shared<Material>("RPG/Lit");
  thing.SetMaterial(second, 1);
  thing.SetMaterial(fourth, 3);
  EXPECT_EQ(thing.SharedMaterial(2), second);
  EXPECT_EQ(thing.SharedMaterial(3), fourth);
}

TEST_F(PictureTest, TheNearestValueCounts) {
  Mesh quad = Quad(10);
  MeshRenderer& wall = Put(quad, {0, 0, 0}, "Unlit", {});
  wall.SetMaterial(std::make_shared<Material>("Unlit"));
  Graphics::Globals().SetColor(ColorId, {1, 0, 0, 1});
  EXPECT_TRUE(Is(Draw().At(32, 32), Red));
  wall.OwnMaterial()->SetColor(ColorId, {0, 1, 0, 1});
  EXPECT_TRUE(Is(Draw().At(32, 32), Green));
  wall.Values.SetColor(ColorId, {0, 0, 1, 1});
  EXPECT_TRUE(Is(Draw().At(32, 32), Blue));
}

TEST_F(PictureTest, AnUnknownShaderIsLoudAndEndsNothing) {
  Mesh quad = Quad(1);
  Put(quad, {-1, 0, 0}, "RPG/NoSuchShader", {1, 1, 1, 1});
  Put(quad, {1, 0, 0}, "Unlit", {0, 1, 0, 1});
  TextureData picture = Draw();
  EXPECT_TRUE(Is(picture.At(16, 32), {255, 0, 255, 255}));
  EXPECT_TRUE(Is(picture.At(48, 32), Green));
}

TEST_F(PictureTest, ThingsSeenThroughLieOverWhatIsBehindThem) {
  Mesh quad = Quad(10);
  // Made in the wrong order: the farther one has to be drawn first.
  Put(quad, {0, 0, 0}, "RPG/VFX/Dissolve", {1, 0, 0, 0.5f});
  Put(quad, {0, 0, 2}, "RPG/VFX/Dissolve", {0, 1, 0, 1});
  SceneObject::Make("Light").Add<SceneLight>();
  Pixel pixel = Draw().At(32, 32);
  EXPECT_GT(pixel.R, 60);
  EXPECT_GT(pixel.G, 60);
  EXPECT_LT(pixel.B, 10);
}

TEST_F(PictureTest, AFigureInTheForegroundIsCoveredByNothingSolid) {
  Mesh small = Quad(1), wall = Quad(10);
  MeshRenderer& body = Put(small, {0, 0, 2}, "Unlit", {0, 1, 0, 1});
  Put(wall, {0, 0, 0}, "Unlit", {1, 0, 0, 1});
  EXPECT_TRUE(Is(Draw().At(32, 32), Red));
  SceneObject& figure = SceneObject::Make("Figure");
  body.GetTransform().SetParent(&figure.GetTransform());
  SceneObject& mark = SceneObject::Make("Mark");
  mark.GetTransform().SetParent(&figure.GetTransform());
  mark.Add<InForeground>().Edge = std::make_shared<Material>("RPG/VFX/Edge");
  EXPECT_TRUE(Is(Draw().At(32, 32), Green));
  EXPECT_TRUE(Is(Draw().At(4, 32), Red));

  SceneObject::Make("Light").Add<SceneLight>();
  Put(wall, {0, 0, 1}, "RPG/VFX/Dissolve", {0, 0, 1, 0.5f});  // a glow on the figure is seen, one behind it is not
  Pixel before = Draw().At(32, 32);
  body.GetTransform().SetPosition({0, 0, 0.5f});
  EXPECT_LT(before.G, 250);
  EXPECT_TRUE(Is(Draw().At(32, 32), Green));
}

TEST_F(PictureTest, TheSunThrowsShadowsOnlyOnWhatTakesThem) {
  Mesh wall = Quad(10), shade = Quad(1);
  MeshRenderer& lit = Put(wall, {0, 0, 1}, "RPG/Lit", {1, 1, 1, 1});
  Put(shade, {0, 0, -3}, "RPG/Lit", {1, 1, 1, 1});  // behind the camera, but before the sun
  Light& sun = SceneObject::Make("Sun").Add<Light>();
  sun.Type = LightType::Directional;
  sun.Intensity = 0.8f;
  TextureData picture = Draw();
  EXPECT_LT(picture.At(32, 32).R, 100);
  EXPECT_GT(picture.At(58, 58).R, 200);
  lit.ReceiveShadows = false;
  EXPECT_GT(Draw().At(32, 32).R, 200);
}

TEST_F(PictureTest, OnlyWhatShadesThePictureIsDrawnForItsShadows) {
  Mesh ground = Quad(20), wall = Quad(18), thing = Quad(1);
  Put(ground, {0, 0, 0}, "RPG/Lit", {1, 1, 1, 1}).GetTransform().SetRotation(FromEuler({90, 0, 0}));
  Put(wall, {0, 0, 4}, "RPG/Lit", {1, 1, 1, 1});  // higher than the camera
  Light& sun = SceneObject::Make("Sun").Add<Light>();
  sun.Type = LightType::Directional;
  sun.GetTransform().SetRotation(FromEuler({50, 35, 0}));
  Eye->GetTransform().SetPose({0, 6, 0}, FromEuler({70, 0, 0}));
  Eye->FieldOfView = 40;
  auto countTriangles = [] {
    Graphics::DrawFrame();
    return Graphics::LastFrame().Triangles;
  };
  int alone = countTriangles();
  Put(thing, {0, 0.5f, 12}, "RPG/Lit", {1, 1, 1, 1});
  EXPECT_EQ(countTriangles(), alone);
  Put(thing, Vector3(0, 0, 2) - sun.GetTransform().Forward() * 12.0f, "RPG/Lit", {1, 1, 1, 1});
  EXPECT_EQ(countTriangles(), alone + 2) << "its shadow is seen, it is not";
}

TEST_F(PictureTest, StepsAlongEdgesAreSmoothed) {
  Mesh quad = Quad(2);
  Put(quad, {0, 0, 0}, "Unlit", {0, 1, 0, 1}).GetTransform().SetRotation(FromEuler({0, 0, 10}));
  auto countBetween = [] {
    TextureData picture = Draw();
    return std::ranges::count_if(picture.Pixels(), [](Pixel pixel) { return !Is(pixel, Green) && !Is(pixel, Black); });
  };
  EXPECT_GT(countBetween(), 50);
  Quality::Antialiasing = false;
  EXPECT_EQ(countBetween(), 0);
  Quality::Antialiasing = true;
}

TEST_F(PictureTest, ASkinFollowsTheBonesOfItsNames) {
  MeshData data = Quad(1).Data();
  data.Bones = {{"Root", Matrix4(1)}, {"Hand", Matrix4(1)}};
  data.Weights.assign(4, {{1, 0, 0, 0}, {1, 0, 0, 0}});
  Mesh mesh(data);
  SceneObject& figure = SceneObject::Make("Root");
  SceneObject& hand = SceneObject::Make("Hand", &figure.GetTransform());
  auto& skin = SceneObject::Make("Skin").Add<SkinnedMeshRenderer>();
  skin.SetMesh(&mesh);
  EXPECT_TRUE(skin.BindTo(figure.GetTransform()));
  auto red = std::make_shared<Material>("Unlit");
  red->SetColor(ColorId, {1, 0, 0, 1});
  skin.SetMaterial(red);
  skin.SetRootBone(&figure.GetTransform());
  hand.GetTransform().SetPosition({1, 1, 0});
  skin.LocalBounds = {Vector3(0), Vector3(3)};
  TextureData picture = Draw();
  EXPECT_TRUE(Is(picture.At(48, 48), Red));
  EXPECT_TRUE(Is(picture.At(32, 32), Black));
}

/// An image in the lower left quarter of the screen.
OverlayMesh MakeImage(const Texture& picture) {
  OverlayMesh image;
  for (Vector2 corner : {Vector2(0, 0), Vector2(1, 0), Vector2(0, 1), Vector2(1, 1)})
    image.Vertices.push_back({corner * 32.0f, corner, {255, 255, 255, 255}, corner});
  image.Indices = {0, 1, 2, 1, 3, 2};
  image.Batches.push_back({nullptr, picture, {}, 0, 6});
  image.Revision = 1;
  return image;
}

TEST_F(PictureTest, ACameraWithATextureOfItsOwnIsShownInAnImage) {
  Mesh quad = Quad(10);
  Put(quad, {0, 0, 0}, "Unlit", {1, 0, 0, 1});
  Camera& preview = SceneObject::Make("Preview").Add<Camera>();
  preview.GetTransform().SetPosition({0, 0, -2});
  preview.Target = std::make_shared<RenderTexture>(16, 16);
  Eye->Layers = 0;

  OverlayMesh image = MakeImage(Texture(preview.Target));
  image.Batches[0].Clip = Rect{{0, 0}, {16, 64}};
  Graphics::SetOverlays({&image});
  TextureData picture = Draw();
  EXPECT_TRUE(Is(picture.At(8, 8), Red));
  EXPECT_TRUE(Is(picture.At(24, 8), Black));  // beyond the clipping
  EXPECT_TRUE(Is(picture.At(8, 40), Black));
  Graphics::SetOverlays({});
}

TEST_F(PictureTest, APictureThatIsWrittenInPartsShowsEachOfThem) {
  auto stripes = std::make_shared<TextureData>(4, 4, Red);
  OverlayMesh image = MakeImage(Texture(std::shared_ptr<const TextureData>(stripes)));
  Graphics::SetOverlays({&image});
  Draw();
  stripes->SetPixels({0, 0}, {4, 1}, std::vector<Pixel>(4, Green));
  stripes->SetPixels({0, 3}, {4, 1}, std::vector<Pixel>(4, Blue));
  TextureData picture = Draw();
  EXPECT_TRUE(Is(picture.At(8, 2), Green));
  EXPECT_TRUE(Is(picture.At(8, 16), Red));
  EXPECT_TRUE(Is(picture.At(8, 30), Blue));
  Graphics::SetOverlays({});
}

TEST_F(PictureTest, WhatLiesBehindAPictureInAWindowShowsAroundTheThings) {
  Mesh quad = Quad(2), background = Quad(40);
  Put(quad, {0, 0, 0}, "Unlit", {0, 1, 0, 1}).GetTransform().SetRotation(FromEuler({0, 0, 10}));
  Put(background, {0, 0, 5}, "Unlit", {1, 0, 0, 1}).GetObject().SetLayer(3);
  Eye->Layers = Layers::Bit(3);
  Camera& preview = SceneObject::Make("Preview").Add<Camera>();
  preview.GetTransform().SetPosition({0, 0, -2});
  preview.Target = std::make_shared<RenderTexture>(32, 32);
  preview.FieldOfView = 90;
  preview.ClearColor = {1, 1, 1, 0};
  preview.Layers = 1;
  OverlayMesh image = MakeImage(Texture(preview.Target));
  Graphics::SetOverlays({&image});
  for (bool isHdr : {false, true}) {
    preview.Hdr = isHdr;
    TextureData picture = Draw();
    EXPECT_TRUE(Is(picture.At(16, 16), Green));
    EXPECT_TRUE(Is(picture.At(2, 16), Red));
    for (int x = 0; x < 32; x++) {  // no dark or bright line between them
      Pixel pixel = picture.At(x, 16);
      EXPECT_NEAR(pixel.R + pixel.G, 255, 12) << x;
      EXPECT_LT(pixel.B, 12) << x;
    }
  }
  Graphics::SetOverlays({});
}

TEST_F(PictureTest, AMeshWithoutAnObjectIsDrawnForOneFrame) {
  Mesh quad = Quad(1);
  auto red = std::make_shared<Material>("Unlit");
  red->SetColor(ColorId, {1, 0, 0, 1});
  Graphics::DrawMesh(quad, Compose({1, 1, 0}, {1, 0, 0, 0}, Vector3(1)), red);
  EXPECT_TRUE(Is(Draw().At(48, 48), Red));
  EXPECT_TRUE(Is(Draw().At(48, 48), Black));
}

TEST_F(PictureTest, LikeThingsNeedOneDraw) {
  Mesh quad = Quad(0.1f);
  MeshRenderer& first = Put(quad, {0, 0, 0}, "RPG/Lit", {1, 1, 1, 1});
  for (int i = 1; i < 60; i++) Put(quad, {i * 0.01f, 0, 0}, "RPG/Lit", {}).SetMaterial(first.SharedMaterial());
  Draw();
  EXPECT_EQ(Graphics::LastFrame().Draws, 1);
  EXPECT_EQ(Graphics::LastFrame().Triangles, 120);
}

TEST_F(PictureTest, MergedThingsLookAsBefore) {
  Mesh quad = Quad(1);
  SceneObject& room = SceneObject::Make("Room");
  auto stone = std::make_shared<Material>("Unlit");
  stone->SetColor(ColorId, {0, 1, 0, 1});
  for (float x : {-1.0f, 1.0f}) {
    MeshRenderer& part = Put(quad, {x, x, 0}, "Unlit", {});
    part.SetMaterial(stone);
    part.GetTransform().SetParent(&room.GetTransform());
  }
  Put(quad, {1, -1, 0}, "Unlit", {1, 0, 0, 1}).GetTransform().SetParent(&room.GetTransform());
  room.GetTransform().SetRotation(FromEuler({0, 0, 90}));
  TextureData before = Draw();
  MergeMeshes(room);
  EXPECT_EQ(before.Pixels(), Draw().Pixels());
  EXPECT_LE(Graphics::LastFrame().Triangles, 6);
}

}  // namespace
}  // namespace Engine
