/*
 * Checks that scrolling moves a texture's offset, the last two numbers of the vector, and leaves
 * its repeat, the first two, alone. Two frames are run, and only the direction is checked, not the
 * speed.
 */
#include "rendering/environment/ScrollTextureOffset.h"

#include "engine/tasks/Frame.h"
#include "Stage.h"

namespace Rendering {
namespace {

class ScrollTextureOffsetTest : public Stage {};

TEST_F(ScrollTextureOffsetTest, APictureThatIsRepeatedGlidesAtItsSize) {
  const PropertyId place("_MainTex_ST");
  Mesh quad = Quad(1);
  MeshRenderer& water = Put(quad, {}, "Unlit", {1, 1, 1, 1});
  water.OwnMaterial()->SetVector(place, {3, 2, 0, 0});
  water.GetObject().Add<ScrollTextureOffset>();
  for (int i = 0; i < 2; i++) Frame::Run(0.1);
  Vector4 shown = water.OwnMaterial()->GetVector(place);
  EXPECT_EQ(Vector2(shown), Vector2(3, 2));
  EXPECT_GT(shown.z, 0);
}

}  // namespace
}  // namespace Rendering
