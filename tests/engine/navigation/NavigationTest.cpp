/*
 * Tries navigation within a live scene, where BuildSurface turns the meshes below an object into
 * ground and NavAgents move the objects they sit on. Agents find their ground and walk while
 * frames run, so most checks follow a Run; Warp acts at once. Scene and navigation are reached
 * through static calls, so each test leaves an empty scene behind.
 */
#include "engine/navigation/Navigation.h"

#include <gtest/gtest.h>

#include "engine/scene/MeshFilter.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/Frame.h"
#include "Ground.h"

namespace Engine {
namespace {

/// A piece of ground that can be put into the scene.
class NavigationTest : public testing::Test {
protected:
  // Runs before the members are destroyed, so no MeshFilter in the scene is left pointing at a
  // mesh that is gone.
  ~NavigationTest() { Scenes::Clear(); }

  SceneObject& MakeGround(Vector3 position, Transform* parent = nullptr) {
    SceneObject& object = SceneObject::Make("Ground", parent);
    object.GetTransform().SetPosition(position);
    object.Add<MeshFilter>().SetMesh(&_mesh);
    return object;
  }
  static NavAgent& MakeAgent(Vector3 position) {
    SceneObject& object = SceneObject::Make("Walker");
    object.GetTransform().SetPosition(position);
    return object.Add<NavAgent>();
  }
  static void Run(float seconds) {
    for (float time = 0; time < seconds; time += 0.02f) Frame::Run(0.02);
  }

private:
  static Mesh MakeMesh() {
    Ground ground;
    ground.Floor({-8, -8}, {8, 8});
    MeshData data;
    data.Positions = ground.Vertices;
    data.Indices.assign(ground.Indices.begin(), ground.Indices.end());
    return Mesh(std::move(data));
  }
  Mesh _mesh = MakeMesh();
};

TEST_F(NavigationTest, BuildsWhatIsSwitchedOnWhereItStands) {
  SceneObject& root = SceneObject::Make("Root");
  MakeGround({0, 0, 0}, &root.GetTransform());
  // The pieces are 16 metres wide, so this one touches the first along a seam.
  MakeGround({16, 0, 0}, &root.GetTransform());
  // Switched off, so it must give no ground; the turn below would bring it to (16, 0, 0), where
  // nothing may be found.
  MakeGround({0, 0, 16}, &root.GetTransform()).SetActive(false);
  root.GetTransform().SetRotation(FromEuler({0, 90, 0}));  // what lay to the right lies behind now
  Navigation::BuildSurface(root);
  EXPECT_TRUE(Navigation::Nearest({0, 0, -16}, 1));
  EXPECT_FALSE(Navigation::Nearest({16, 0, 0}, 1));
  // Crosses the seam at z = -8, so the two pieces have to be joined into one ground.
  EXPECT_FALSE(Navigation::Trace({0, 0, 0}, {0, 0, -20}).Blocked);
  root.SetActive(false);
  // The ground goes with its object, without another build.
  EXPECT_FALSE(Navigation::Nearest({0, 0, 0}, 1));
}

TEST_F(NavigationTest, AgentsBelongToTheGroundUnderThem) {
  SceneObject &hub = MakeGround({0, 0, 0}), &stage = MakeGround({100, 0, 0});
  // Made before there is any ground, and has to find it by itself once it is built.
  NavAgent& early = MakeAgent({99, 0, 0});
  EXPECT_FALSE(early.IsOnMesh());
  Navigation::BuildSurface(hub);
  Navigation::BuildSurface(stage);
  Run(0.1f);
  EXPECT_TRUE(early.IsOnMesh());

  // Leads from one ground to the other, and the height of 0.3 is pulled down to the floor.
  EXPECT_TRUE(early.Warp({5, 0.3f, 5}));
  EXPECT_EQ(early.GetTransform().Position(), Vector3(5, 0, 5));
  early.SetDestination({-5, 0, 5});
  Run(4);
  EXPECT_NEAR(early.GetTransform().Position().x, -5, 0.1f);
  EXPECT_NEAR(early.GetTransform().Forward().x, -1, 0.01f);

  hub.Destroy();
  Run(0.1f);
  EXPECT_FALSE(early.IsOnMesh());
  // There is no ground between the two pieces: Warp reports that, but still puts the object there.
  EXPECT_FALSE(early.Warp({50, 3, 0}));
  EXPECT_EQ(early.GetTransform().Position(), Vector3(50, 3, 0));
}

TEST_F(NavigationTest, AgentsFollowTheirObjects) {
  Navigation::BuildSurface(MakeGround({0, 0, 0}));
  NavAgent& agent = MakeAgent({0, 0, 0});
  agent.SetDestination({5, 0, 0});
  Run(0.5f);
  // Moving the object by hand takes the agent along without making it forget its destination.
  agent.GetTransform().SetPosition({-5, 0, -5});
  Run(5);
  EXPECT_NEAR(agent.GetTransform().Position().x, 5, 0.1f);

  // A disabled agent ignores orders and leaves the object where it is put, even above the floor.
  agent.SetEnabled(false);
  agent.Move({-1, 0, 0});
  agent.SetDestination({0, 0, 0});
  agent.GetTransform().SetPosition({1, 2, 3});
  Run(0.5f);
  EXPECT_EQ(agent.GetTransform().Position(), Vector3(1, 2, 3));
}

}  // namespace
}  // namespace Engine
