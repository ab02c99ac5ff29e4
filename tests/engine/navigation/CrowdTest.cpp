/*
 * Lets agents walk over a small mesh in simulated time and checks where they are on the way and at
 * the end. An agent joins the crowd and enters a mesh, after which Crowd::Step finds its path,
 * moves it and keeps it clear of others, while Move shifts it at once. The first tests follow
 * single agents round walls; the later ones let agents meet, where the lower AvoidancePriority
 * goes first.
 */
#include "engine/navigation/Crowd.h"

#include <gtest/gtest.h>

#include "Ground.h"

namespace Engine {
namespace {

class CrowdTest : public testing::Test {
protected:
  CrowdAgent& Add(Vector3 position) {
    // Held by pointer, so the references given out stay valid when the vector grows.
    CrowdAgent& agent = *_agents.emplace_back(std::make_unique<CrowdAgent>());
    _crowd.Add(agent);
    EXPECT_TRUE(agent.Enter(_mesh, position, 1));
    return agent;
  }

  /// Lets seconds pass, and calls watch after each frame.
  void Run(float seconds, const std::function<void()>& watch = nullptr, float frame = 0.02f) {
    for (float time = 0; time < seconds; time += frame) {
      _crowd.Step(frame);
      if (watch) watch();
    }
  }

  // The wall reaches the far edge at z = 15, so the only way from one side to the other leads
  // round its near end at z = 4.
  NavMesh _mesh{Ground().Floor({-15, -15}, {15, 15}).Wall({-2, 4}, {2, 15}), {}};
  Crowd _crowd;
  std::vector<std::unique_ptr<CrowdAgent>> _agents;
};

TEST_F(CrowdTest, WalksRoundAWallAndComesToRest) {
  // The same walk has to work at short and long frames; the agent is removed after each so that
  // the next finds the floor empty.
  for (float frame : {0.007f, 0.02f, 0.3f}) {
    CrowdAgent& agent = Add({-6, 0, 10});
    agent.Speed = 4;
    agent.StoppingDistance = 0.2f;
    agent.SetDestination({6, 0, 10});
    // SetDestination only asks for the path, which is found while the crowd steps.
    EXPECT_TRUE(agent.IsPathPending());
    Run(0.6f, nullptr, frame);
    EXPECT_FALSE(agent.IsPathPending());
    EXPECT_NEAR(glm::length(agent.Velocity()), 4, 0.1f);
    EXPECT_EQ(agent.Destination(), Vector3(6, 0, 10));
    Run(
        9, [&] { EXPECT_FALSE(std::abs(agent.Position().x) < 2 && agent.Position().z > 4); }, frame);
    EXPECT_EQ(agent.Velocity(), Vector3(0));
    EXPECT_LE(agent.RemainingDistance(), agent.StoppingDistance);
    // Allows distances up to 0.21, the stopping distance and a little more.
    EXPECT_NEAR(glm::distance(agent.Position(), Vector3(6, 0, 10)), 0.1f, 0.11f);
    _crowd.Remove(agent);
  }
}

TEST_F(CrowdTest, StandsWhileStoppedAndKeepsItsWay) {
  CrowdAgent& agent = Add({0, 0, 0});
  agent.IsStopped = true;
  agent.SetDestination({5, 0, 0});
  Run(1);
  EXPECT_EQ(agent.Position().x, 0);
  // Works although the agent is stopped, and without a step of the crowd.
  agent.Move({0, 0, 1});
  EXPECT_NEAR(agent.Position().z, 1, 0.01f);
  agent.IsStopped = false;
  Run(3);
  EXPECT_NEAR(agent.Position().x, 5, 0.1f);
  agent.ResetPath();
  EXPECT_EQ(agent.Destination(), agent.Position());
}

TEST_F(CrowdTest, WalksPastAPostButNotPastAHouse) {
  NavMesh town(Ground().Floor({-15, -15}, {15, 15}).Wall({-0.1f, -0.1f}, {0.1f, 0.1f}).Wall({-10, 8}, {10, 10}), {});
  CrowdAgent agent;
  for (float aside = -1; aside < 1; aside += 0.05f) {
    ASSERT_TRUE(agent.Enter(town, {aside, 0, -2}, 1));
    // 70 moves of 0.08 are 5.6 metres, enough to reach z = 3.6 on a free way, so 1.6 metres may be
    // lost in slipping round the post. The next 100 would lead through the house, but end half a
    // metre before it.
    for (int i = 0; i < 70; i++) agent.Move({0, 0, 0.08f});
    EXPECT_GT(agent.Position().z, 2) << aside;
    for (int i = 0; i < 100; i++) agent.Move({0, 0, 0.08f});
    EXPECT_NEAR(agent.Position().z, 7.5f, 0.4f) << aside;
    EXPECT_NEAR(agent.Position().x, aside, 1) << aside;
  }
}

TEST_F(CrowdTest, SlipsRoundWhoeverStaysWhereHeIs) {
  CrowdAgent &hero = Add({0, 0, -2}), &guard = Add({0, 0, 0});
  hero.AvoidancePriority = 1;
  guard.AvoidancePriority = 0;
  Run(1.5f, [&] { hero.Move({0, 0, 0.08f}); });
  EXPECT_GT(hero.Position().z, 1);
  EXPECT_EQ(guard.Position().z, 0);
}

TEST_F(CrowdTest, GoesAsNearAsTheGroundAllows) {
  CrowdAgent& agent = Add({10, 0, 0});
  // Three metres beyond the edge still counts as reachable through the nearest ground, while 60 is
  // too far off for any path.
  agent.SetDestination({18, 0, 0});
  Run(4);
  EXPECT_EQ(agent.PathStatus(), PathStatus::Complete);  // the ground nearest to it
  EXPECT_NEAR(agent.Position().x, 14.5f, 0.4f);
  agent.SetDestination({60, 0, 0});
  Run(0.1f);
  EXPECT_EQ(agent.PathStatus(), PathStatus::Invalid);
}

TEST_F(CrowdTest, TheLessImportantMakesWay) {
  CrowdAgent &hero = Add({-5, 0, 0}), &other = Add({5, 0, 0.1f}), &idle = Add({0, 0, -0.2f});
  hero.AvoidancePriority = 1;
  hero.SetDestination({5, 0, 0});
  other.SetDestination({-5, 0, 0});
  float nearest = 10;
  Run(5, [&] {
    // The most important one keeps its line, so the other two have to do all the giving way.
    EXPECT_NEAR(hero.Position().z, 0, 0.01f);
    nearest = std::min(nearest, glm::distance(hero.Position(), other.Position()));
  });
  EXPECT_NEAR(hero.Position().x, 5, 0.1f);
  EXPECT_NEAR(other.Position().x, -5, 0.2f);
  EXPECT_GT(nearest, 0.9f);
  EXPECT_GT(std::abs(idle.Position().z), 0.9f);  // was pushed aside
}

TEST_F(CrowdTest, AGhostWalksThroughOthers) {
  CrowdAgent &ghost = Add({-3, 0, 0}), &other = Add({0, 0, 0});
  // Next to no body, the least say and no avoidance: the ghost neither turns aside nor pushes the
  // other.
  ghost.Radius = ghost.Height = 0.0001f;
  ghost.AvoidancePriority = 99;
  ghost.AvoidanceQuality = AvoidanceQuality::None;
  ghost.SetDestination({3, 0, 0});
  Run(3, [&] { EXPECT_NEAR(ghost.Position().z, 0, 0.01f); });
  EXPECT_NEAR(ghost.Position().x, 3, 0.1f);
  EXPECT_EQ(other.Position().x, 0);
}

TEST_F(CrowdTest, FollowsWhoeverMoves) {
  CrowdAgent &hunter = Add({-10, 0, 10}), &prey = Add({10, 0, 10});
  prey.AvoidancePriority = 1;
  hunter.Speed = 5;
  hunter.StoppingDistance = 1.2f;
  Run(10, [&] {
    // The prey makes 2.5 metres a second, half the hunter's speed, and stands after about 8 of the
    // 10 seconds.
    if (prey.Position().z > -10) prey.Move({0, 0, -0.05f});
    // A new destination in every frame must not keep the hunter from walking.
    hunter.SetDestination(prey.Position());
  });
  EXPECT_LE(glm::distance(hunter.Position(), prey.Position()), 1.25f);
  EXPECT_EQ(hunter.Velocity(), Vector3(0));
}

TEST_F(CrowdTest, IsHarmlessBesideTheGround) {
  CrowdAgent agent;
  _crowd.Add(agent);
  // Fails for want of ground, yet the agent keeps the position given; the calls that follow must
  // change nothing.
  EXPECT_FALSE(agent.Enter(_mesh, {100, 0, 0}, 2));
  agent.SetDestination({0, 0, 0});
  agent.Move({1, 0, 0});
  agent.ResetPath();
  Run(0.1f);
  EXPECT_EQ(agent.Position(), Vector3(100, 0, 0));
  EXPECT_EQ(agent.RemainingDistance(), 0);
  // The agent is a local that ends before _crowd does, so it has to leave first.
  _crowd.Remove(agent);
}

}  // namespace
}  // namespace Engine
