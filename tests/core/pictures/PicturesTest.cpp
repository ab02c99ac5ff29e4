/*
 * Draws a scene of one camera and checks its colour, then checks that a scene with a bad component
 * is refused.
 */
#include "core/pictures/Pictures.h"

#include <gtest/gtest.h>

#include "engine/assets/Assets.h"
#include "engine/assets/TextureData.h"
#include "engine/platform/GraphicsContext.h"
#include "engine/render/Graphics.h"
#include "engine/render/RenderClasses.h"
#include "engine/scene/SceneClasses.h"
#include "engine/scene/Scenes.h"
#include "TemporaryFolder.h"

namespace Core {
namespace {

using namespace Engine;

TEST(PicturesTest, ASceneStandsBeforeItIsDrawn) {
  TemporaryFolder folder;
  folder.Write(
      "Scenes/Red.scene.json",
      R"({ "name": "Red", "children": [{ "name": "Camera", "components": { "Camera": { "ClearColor": "#ff0000" } } }] })");
  folder.Write(
      "Scenes/Broken.scene.json",
      R"({ "name": "Broken", "children": [{ "name": "Camera", "components": { "Camera": { "Colour": 1 } } }] })");
  // Component classes are registered before a scene is read, because the scene text refers to them
  // by name.
  AddSceneClasses();
  AddRenderClasses();
  Assets::Open({folder.Path, "assets"});
  GraphicsContext context;
  Graphics::Start({8, 8}, false);

  PictureOrder order;
  order.Name = "Scenes/Red";
  order.File = folder.Path / "Red.png";
  order.Size = {8, 8};
  Pictures::Draw(order);
  // Nothing but the camera is in the scene, so its clear colour fills the picture and one pixel is
  // enough.
  EXPECT_EQ(Graphics::Read().Pixels()[0], (Pixel{255, 0, 0, 255}));
  order.Name = "Scenes/Broken";
  EXPECT_THROW(Pictures::Draw(order), std::runtime_error);

  // Teardown runs against the setup: the scenes go first, while graphics and assets are still up.
  Scenes::Clear();
  Graphics::Stop();
  Assets::Close();
}

}  // namespace
}  // namespace Core
