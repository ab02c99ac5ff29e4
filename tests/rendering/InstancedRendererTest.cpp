/*
 * Draws one object the ordinary way, then the same shape as an instanced copy under the same
 * parent, and wants identical pixels. Extra copies that can't be seen are added to check that
 * those out of view cost no triangles.
 */
#include "rendering/environment/InstancedRenderer.h"
#include "Stage.h"

namespace Rendering {
namespace {

class InstancedRendererTest : public Stage {};

TEST_F(InstancedRendererTest, CopiesLookAsObjectsWouldAndThoseOutOfViewAreLeftOut) {
  Mesh quad = Quad(1);
  SceneObject& land = SceneObject::Make("Land");
  land.GetTransform().SetPose({0.2f, 0, 0.5f}, FromEuler({0, -20, 0}));
  MeshRenderer& thing = Put(quad, {}, "Unlit", {0, 1, 0, 1});
  thing.GetTransform().SetParent(&land.GetTransform());
  thing.GetTransform().SetLocalPosition({0.5f, 0.3f, 0});
  thing.GetTransform().SetLocalRotation(FromEuler({0, 60, 0}));
  thing.GetTransform().SetLocalScale(Vector3(0.8f));
  TextureData wanted = Draw();
  thing.SetEnabled(false);

  auto& copies = land.Add<InstancedRenderer>();
  for (int small : {8, 1000}) {  // a few, and more than fit into one draw call
    InstancedRendererChunk chunk{&quad, thing.SharedMaterial(), {}};
    auto add = [&](std::initializer_list<float> numbers) { chunk.Instances.insert(chunk.Instances.end(), numbers); };
    for (int i = 0; i < small; i++) add({0, 0, -100, 0, 1, 1});
    // These share the place and turn of the real copy but are far smaller, so they vanish inside
    // it.
    for (int i = 0; i < small; i++) add({0.5f, 0.3f, 0, 60, 0.01f, 1});
    add({0.5f, 0.3f, 0, 60, 0.8f, 1});
    copies.SetChunks({chunk});
    EXPECT_EQ(Draw().Pixels(), wanted.Pixels()) << small;
    // With two triangles to a quad, 8 gives 17 copies and 34 triangles. Without the 8 distant ones
    // 18 remain, which is below 24.
    EXPECT_LT(Graphics::LastFrame().Triangles, small * 3) << small;
  }
}

}  // namespace
}  // namespace Rendering
