#include "engine/physics/Physics.h"

#include <gtest/gtest.h>

#include "engine/base/Random.h"
#include "engine/physics/BodyCollider.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Joint.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/SphereCollider.h"
#include "engine/scene/MeshFilter.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/Frame.h"

namespace Engine {
namespace {

/// Records trigger enters and exits, and can run a callback during one.
class Guestbook : public Component {
public:
  std::string Lines;
  std::function<void()> Then;

private:
  void TriggerEntered(Component& collider) override { Note("+", collider); }
  void TriggerLeft(Component& collider) override { Note("-", collider); }
  void Note(const char* sign, Component& collider) {
    Lines += sign + collider.GetObject().Name() + " ";
    if (Then) Then();
  }
};

class PhysicsTest : public testing::Test {
protected:
  ~PhysicsTest() { Scenes::Clear(); }

  template <class T>
  static T& Make(const std::string& name, Vector3 position) {
    SceneObject& object = SceneObject::Make(name);
    object.GetTransform().SetPosition(position);
    return object.Add<T>();
  }
  static Guestbook& MakeTrigger(Vector3 position, float radius) {
    auto& sphere = Make<SphereCollider>("Trigger", position);
    sphere.SetRadius(radius);
    sphere.SetTrigger(true);
    return sphere.GetObject().Add<Guestbook>();
  }
  static void Step() { Frame::Run(0.02); }
};

TEST_F(PhysicsTest, RaysStrikeTheNearestSolidFront) {
  auto& box = Make<BoxCollider>("Box", {0, 0, 5});
  Make<SphereCollider>("Ball", {0, 0, 10});
  Make<SphereCollider>("Air", {0, 0, 2}).SetTrigger(true);
  Make<BodyCollider>("Me", {0, 0, 0});

  auto hit = Physics::Raycast({0, 0, 0}, {0, 0, 0.1f}, 20);
  ASSERT_TRUE(hit);
  EXPECT_EQ(hit->Struck, &box);  // not the one that contains the start, nor the trigger
  EXPECT_NEAR(hit->Distance, 4.5f, 0.001f);
  EXPECT_NEAR(hit->Point.z, 4.5f, 0.001f);
  EXPECT_NEAR(hit->Normal.z, -1, 0.001f);

  EXPECT_FALSE(Physics::Raycast({0, 0, 0}, {0, 0, 1}, 4));
  EXPECT_FALSE(Physics::Raycast({0, 0, 0}, {0, 0, 1}, 0));
  EXPECT_FALSE(Physics::Raycast({0, 0, 0}, {0, 0, 0}, 20));

  box.GetTransform().SetPosition({3, 0, 5});  // seen at once
  EXPECT_EQ(Physics::Raycast({0, 0, 0}, {0, 0, 1}, 20)->Struck->GetObject().Name(), "Ball");
  box.GetTransform().SetPosition({0, 0, 5});
  box.GetObject().SetActive(false);
  EXPECT_EQ(Physics::Raycast({0, 0, 0}, {0, 0, 1}, 20)->Struck->GetObject().Name(), "Ball");
  box.GetObject().SetActive(true);
  box.GetObject().SetLayer(3);
  EXPECT_EQ(Physics::Raycast({0, 0, 0}, {0, 0, 1}, 20, Layers::Bit(0))->Struck->GetObject().Name(), "Ball");
}

TEST_F(PhysicsTest, RaysFindTheGroundOfAMeshFromAboveOnly) {
  MeshData data;
  data.Positions = {{-1, 0, -1}, {-1, 0, 1}, {1, 0, 1}, {1, 0, -1}};
  data.Indices = {0, 1, 2, 0, 2, 3};
  Mesh mesh(data);
  SceneObject& ground = SceneObject::Make("Ground");
  ground.Add<MeshFilter>().SetMesh(&mesh);
  ground.Add<MeshCollider>();
  ground.GetTransform().SetPosition({0, 2, 0});
  ground.GetTransform().SetLocalScale({5, 1, 5});
  auto hit = Physics::Raycast({4, 12, -4}, {0, -1, 0}, 11);
  ASSERT_TRUE(hit);
  EXPECT_NEAR(hit->Point.y, 2, 0.001f);
  EXPECT_NEAR(hit->Normal.y, 1, 0.001f);
  EXPECT_FALSE(Physics::Raycast({0, 0, 0}, {0, 1, 0}, 11));
}

/// Many shapes, and how far each is from a point.
class ShapesTest : public PhysicsTest {
protected:
  ShapesTest() {
    Random::Seed(1);
    for (int i = 0; i < 150; i++) {
      Quaternion turn = FromEuler({Random::Range(0.0f, 360.0f), Random::Range(0.0f, 360.0f), 0});
      Vector3 place = Somewhere();
      auto make = [&]() -> Collider& {
        if (i % 3 == 0) return Make<SphereCollider>("Ball", place);
        if (i % 3 == 1) return Make<BodyCollider>("Body", place);
        return Make<BoxCollider>("Box", place);
      };
      Collider& shape = make();
      shape.GetTransform().SetRotation(turn);
      _distances.emplace_back(&shape, [=](Vector3 point) {
        Vector3 way = glm::inverse(turn) * (point - place);
        if (i % 3 == 2) return glm::length(glm::max(glm::abs(way) - 0.5f, 0.0f));
        if (i % 3 == 1) way.y -= std::clamp(way.y, -0.5f, 0.5f);
        return glm::length(way) - 0.5f;
      });
    }
  }
  static Vector3 Somewhere() {
    return {Random::Range(-10.0f, 10.0f), Random::Range(-1.0f, 1.0f), Random::Range(-10.0f, 10.0f)};
  }

  std::vector<std::pair<Collider*, std::function<float(Vector3)>>> _distances;
};

TEST_F(ShapesTest, OverlapsAreExactAndInOrderOfCreation) {
  std::array<Collider*, 100> buffer;
  for (int i = 0; i < 50; i++) {
    Vector3 center = Somewhere();
    std::vector<Collider*> expected;
    for (auto& [collider, distance] : _distances)
      if (distance(center) <= 3) expected.push_back(collider);
    auto found = Physics::OverlapSphere(center, 3, Layers::All, buffer);
    EXPECT_EQ(std::vector(found.begin(), found.end()), expected);
  }
  EXPECT_EQ(Physics::OverlapSphere({0, 0, 0}, 50, Layers::All, buffer).size(), 100u);
  EXPECT_EQ(buffer[99], _distances[99].first);
}

TEST_F(ShapesTest, RaysStopWhereTheyFirstTouchAnything) {
  int hits = 0;
  for (int i = 0; i < 300; i++) {
    Vector3 origin = Somewhere(), direction = Normalize(Somewhere());
    // Sphere tracing: a point that always steps by its distance to the nearest shape stops where the ray hits.
    float way = 0;
    Collider* struck = nullptr;
    while (way < 8 && !struck) {
      float step = 8;
      for (auto& [collider, distance] : _distances) {
        if (distance(origin) <= 0) continue;  // the ray begins in it
        float away = distance(origin + direction * way);
        if (away < 1e-4f) struck = collider;
        step = std::min(step, away);
      }
      way += step;
    }
    auto hit = Physics::Raycast(origin, direction * 3.0f, 8);
    ASSERT_EQ(hit ? hit->Struck : nullptr, struck) << i;
    if (!hit) continue;
    hits++;
    EXPECT_NEAR(hit->Distance, way, 0.01f);
    EXPECT_NEAR(glm::length(hit->Normal), 1, 0.001f);
    auto distance = std::ranges::find(_distances, struck, [](auto& pair) { return pair.first; })->second;
    EXPECT_NEAR(distance(hit->Point + hit->Normal * 0.1f), 0.1f, 0.001f);
  }
  EXPECT_GT(hits, 100);
}

TEST_F(PhysicsTest, TriggersTellExactlyWhoComesAndGoes) {
  Guestbook& book = MakeTrigger({0, 1, 0}, 1);
  auto& unit = Make<BodyCollider>("Unit", {-3, 1, 0});
  unit.SetRadius(0.4f);
  std::map<std::string, float> places;
  for (float x = -3; x < 3; x += 0.05f) {
    unit.GetTransform().SetPosition({x, 1, 0});
    std::string before = book.Lines;
    Step();
    if (book.Lines != before) places[book.Lines] = x;
  }
  ASSERT_EQ(book.Lines, "+Unit -Unit ");
  EXPECT_NEAR(places["+Unit "], -1.4f, 0.06f);
  EXPECT_NEAR(places["+Unit -Unit "], 1.4f, 0.06f);
}

TEST_F(PhysicsTest, WhoStandsInATriggerIsNoticedHoweverDeep) {
  Guestbook& book = MakeTrigger({0, 0, 0}, 12);
  auto& wall = Make<BoxCollider>("Wall", {2, 0, 3});
  auto& unit = Make<BodyCollider>("Unit", {0, 0, 0.1f});
  MakeTrigger({1, 0, 0}, 3);  // two triggers do not meet
  Step();
  Step();
  EXPECT_EQ(book.Lines, "+Wall +Unit ");
  unit.SetEnabled(false);
  Step();
  unit.SetEnabled(true);
  Step();
  EXPECT_EQ(book.Lines, "+Wall +Unit -Unit +Unit ");

  // A trigger moves with its parent, also against what stands still.
  SceneObject& carrier = SceneObject::Make("Carrier");
  book.GetTransform().SetParent(&carrier.GetTransform());
  carrier.GetTransform().SetPosition({100, 0, 0});
  Step();
  carrier.GetTransform().SetPosition({0, 0, 0});
  wall.GetObject().Destroy();
  Step();
  EXPECT_EQ(book.Lines, "+Wall +Unit -Unit +Unit -Wall -Unit +Wall +Unit ");
  Step();
  EXPECT_EQ(book.Lines, "+Wall +Unit -Unit +Unit -Wall -Unit +Wall +Unit ");  // a destroyed object gets no exit
}

TEST_F(PhysicsTest, HandlersMayEndEitherSide) {
  Guestbook &first = MakeTrigger({0, 0, 0}, 1), &second = MakeTrigger({0, 0, 0}, 1);
  auto& unit = Make<BodyCollider>("Unit", {0, 0, 0});
  first.Then = [&] { unit.SetEnabled(false); };
  Step();
  EXPECT_EQ(first.Lines, "+Unit ");
  EXPECT_EQ(second.Lines, "");
  Step();
  unit.SetEnabled(true);
  first.Then = [&] {
    unit.GetObject().Destroy();
    second.GetObject().Destroy();
  };
  Step();
  Step();
  EXPECT_EQ(first.Lines, "+Unit -Unit +Unit ");
}

TEST_F(PhysicsTest, RigidBodiesFallRestAndHangTogether) {
  Make<BoxCollider>("Floor", {0, -0.5f, 0}).SetSize({20, 1, 20});
  auto& crate = Make<BoxCollider>("Crate", {0, 3, 0}).GetObject().Add<RigidBody>();
  auto& limb = Make<SphereCollider>("Limb", {0, 4, 0}).GetObject().Add<RigidBody>();
  limb.GetObject().Add<Joint>().SetConnectedBody(&crate);
  auto& still = Make<BoxCollider>("Still", {5, 3, 0}).GetObject().Add<RigidBody>();
  still.SetKinematic(true);
  for (int i = 0; i < 200; i++) Step();
  EXPECT_NEAR(crate.GetTransform().Position().y, 0.5f, 0.05f);
  EXPECT_NEAR(glm::length(crate.Velocity()), 0, 0.05f);
  EXPECT_NEAR(glm::distance(crate.GetTransform().Position(), limb.GetTransform().Position()), 1, 0.1f);
  EXPECT_EQ(still.GetTransform().Position().y, 3);

  auto& unit = Make<BodyCollider>("Unit", {-3, 1.05f, 0});
  Vector3 direction{0};
  Subscriptions subscriptions;
  unit.Bumped.Subscribe(subscriptions, [&](Collider* struck, Vector3 way) {
    direction = way;
    struck->GetObject().Get<RigidBody>().SetVelocity(way * 2.0f);
  });
  for (int i = 0; i < 30; i++) {
    unit.GetTransform().SetPosition({-3 + 0.08f * i, 1.05f, 0});
    Step();
  }
  EXPECT_NEAR(direction.x, 1, 0.01f);
  EXPECT_GT(crate.GetTransform().Position().x, 0.1f);
}

TEST_F(PhysicsTest, WhoStandsStillBumpsIntoNothing) {
  auto& unit = Make<BodyCollider>("Unit", {0, 1, 0});
  int bumps = 0;
  Subscriptions subscriptions;
  unit.Bumped.Subscribe(subscriptions, [&](Collider*, Vector3) { bumps++; });
  unit.GetTransform().SetPosition({3, 1, 0});
  Step();
  auto& crate = Make<BoxCollider>("Crate", {3.6f, 1, 0}).GetObject().Add<RigidBody>();
  crate.SetGravity(false);
  Step();
  EXPECT_EQ(bumps, 0);
  unit.GetTransform().SetPosition({3.1f, 1, 0});
  Step();
  EXPECT_EQ(bumps, 1);
}

TEST_F(PhysicsTest, OnlyLayersThatMeetTouch) {
  LayerSettings settings;
  settings.Layers = {{"Default", {}}, {"Unit", {}}, {"Aura", {"Unit"}}};
  Physics::SetLayers(settings);
  Guestbook& aura = MakeTrigger({0, 0, 0}, 2);
  aura.GetObject().SetLayer(Layers::Number("Aura"));
  Make<BoxCollider>("Wall", {1, 0, 0});
  Make<BodyCollider>("Unit", {0, 0, 0}).GetObject().SetLayer(Layers::Number("Unit"));
  Step();
  EXPECT_EQ(aura.Lines, "+Unit ");
  Physics::SetLayers({.Layers = {{"Default", {}}}});
}

}  // namespace
}  // namespace Engine
