#include "engine/render/SceneLight.h"
#include "Stage.h"
#include "units/looks/CustomLightprobeGroup.h"

namespace Rendering {
namespace {

using LightprobesTest = Stage;

TEST_F(LightprobesTest, AThingStandsInTheLightThatWasNotedElsewhere) {
  auto& scene = SceneObject::Make("Light").Add<SceneLight>();
  scene.Ambient = {1, 0, 0, 1};
  scene.Sky = {0, 0, 0, 1};
  auto& group = SceneObject::Make("Group").Add<CustomLightprobeGroup>();
  group.ProbePositions = {{0, 1, 0}, {3, 1, 0}};
  group.Save();
  group.Save();  // in place of the first ones
  ASSERT_EQ(group.Captured.SHs.size(), 2u);

  scene.Ambient = {0, 1, 0, 1};
  Mesh quad = Quad(1);
  MeshRenderer& thing = Put(quad, {0, 0, 0}, "RPG/Lit", {1, 1, 1, 1});
  EXPECT_GT(Draw().At(32, 32).G, 200);
  thing.CustomProbes = group.Captured.MakeProbes();
  EXPECT_GT(Draw().At(32, 32).R, 200);
  EXPECT_EQ(Draw().At(32, 32).G, 0);
}

}  // namespace
}  // namespace Rendering
