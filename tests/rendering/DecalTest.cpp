/*
 * Checks that five decal templates leave a mark on the ground below them, and that one placed too
 * high leaves none. The templates are written to a temporary folder, opened together with the real
 * assets, instantiated above a collider on the Terrain layer and judged by one pixel of an eye
 * that looks straight down.
 */
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"
#include "engine/render/RenderClasses.h"
#include "engine/render/SceneLight.h"
#include "engine/scene/Layers.h"
#include "engine/scene/SceneClasses.h"
#include "engine/scene/Template.h"
#include "engine/tasks/Frame.h"
#include "rendering/RenderingClasses.h"
#include "Stage.h"
#include "TemporaryFolder.h"

namespace Rendering {
namespace {

using DecalTest = Stage;

TEST_F(DecalTest, AGenericDecalIsSeenFromAboveWhereThereIsGround) {
  AddSceneClasses();
  AddRenderClasses();
  AddRenderingClasses();
  TemporaryFolder content;
  const std::array materials{"Effects/BloodStain1", "Effects/BloodPool", "Painted", "Scenery", "Figure"};
  for (const char* material : materials)
    content.Write(fmt::format("{}.template.json", material), fmt::format(R"({{ "name": "Mark", "scale": [2, 2, 2],
                      "components": {{ "GenericDecal": {{ "Material": "Materials/{}" }} }} }})",
                                                                         material));
  Assets::Open({content.Path, "assets", "build/assets"});
  Physics::SetLayers(*Assets::Load<LayerSettings>("Configs/Layers"));
  SceneObject::Make("Light").Add<SceneLight>();
  SceneObject& ground = SceneObject::Make("Ground");
  ground.SetLayer(Layers::Number("Terrain"));
  ground.GetTransform().SetPosition({0, -1.5f, 0});
  // The box is 1 high around y = -1.5, so its top lies at -1: one unit below a mark at 0, and 21
  // below a mark at 20.
  ground.Add<BoxCollider>().SetSize({10, 1, 10});
  Eye->GetTransform().SetPose({0, 1, 0}, FromEuler({90, 0, 0}));

  auto isSeen = [&](const char* material, Vector3 position) {
    SceneObject& mark = Instantiate(Assets::Load<ObjectTemplate>(material)->Root(), {position, NoRotation});
    Frame::Run(0.02);
    mark.GetTransform().SetPosition({50, 0, 0});  // it is projected once
    Draw();
    Frame::Run(0.02);
    mark.Destroy();
    TextureData picture = Draw();
    return !Is(picture.At(32, 32), Black);
  };
  for (const char* material : materials) EXPECT_TRUE(isSeen(material, {0, 0, 0})) << material;
  // This looks at the spot where the five marks were just seen, so it also needs those to be gone
  // by now.
  EXPECT_FALSE(isSeen("Painted", {0, 20, 0}));
}

}  // namespace
}  // namespace Rendering
