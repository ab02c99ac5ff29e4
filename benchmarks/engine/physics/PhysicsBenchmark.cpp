/*
 * Times a moving level's physics frame against Bullet used directly, and then rays and overlap
 * queries on the same kind of level. Level and PlainLevel each seed the random numbers with 1 and
 * draw places for walls, triggers and units in that order, so a change to the order in one must be
 * made in the other too. The queries need only a Level, because they reach it through static calls
 * to Physics.
 */
#include "engine/physics/Physics.h"

#include <btBulletDynamicsCommon.h>

#include "engine/base/Random.h"
#include "engine/physics/BodyCollider.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/SphereCollider.h"
#include "engine/scene/MeshFilter.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/Frame.h"
#include "Measure.h"

namespace Engine {
namespace {

constexpr int Units = 60, Triggers = 40, Walls = 300;

Vector3 Somewhere(float range, float height) {
  // The braces fix the order of the two draws, x before z, which call arguments would not.
  return {Random::Range(-range, range), height, Random::Range(-range, range)};
}

/// A floor of 100 by 100 metres in squares of 2.
MeshData MakeFloor() {
  MeshData data;
  for (int x = -50; x < 50; x += 2)
    for (int z = -50; z < 50; z += 2) {
      // Squares share no corners, so each adds four positions and six indices. The second square
      // starts at 4 and gets 4, 5, 6, 4, 6, 7. In all there are 2,500 squares with 5,000
      // triangles.
      auto first = uint32_t(data.Positions.size());
      data.Positions.insert(data.Positions.end(), {{x, 0, z}, {x, 0, z + 2}, {x + 2, 0, z + 2}, {x + 2, 0, z}});
      for (uint32_t corner : {0, 1, 2, 0, 2, 3}) data.Indices.push_back(first + corner);
    }
  return data;
}

/// A level as the game has it.
class Level {
public:
  Level() {
    Random::Seed(1);
    Physics::SetLayers({.Layers = {{"Default", {}}, {"Unit", {}}, {"Aura", {"Unit"}}}});
    SceneObject& floor = SceneObject::Make("Floor");
    floor.Add<MeshFilter>().SetMesh(&_floor);
    floor.Add<MeshCollider>();
    for (int i = 0; i < Walls; i++) Make<BoxCollider>(Somewhere(50, 2)).SetSize({2, 4, 2});
    for (int i = 0; i < Triggers; i++) {
      auto& trigger = Make<SphereCollider>(Somewhere(20, 1), "Aura");
      trigger.SetRadius(2);
      trigger.SetTrigger(true);
    }
    // The pointers lead into the scene's objects and hold until the destructor clears the scene.
    for (int i = 0; i < Units; i++) _units.push_back(&Make<BodyCollider>(Somewhere(20, 1), "Unit").GetTransform());
    // One frame runs here, so that first-time work is done before anything is measured.
    Frame::Run(0.02);
  }
  // The destructor's body runs before _floor is destroyed, so the objects go before the mesh they
  // point to.
  ~Level() { Scenes::Clear(); }

  void MoveUnits() {
    // Height 0 is added, so a unit shifts by up to 0.1 along x and z and stays at its height.
    for (Transform* unit : _units) unit->SetPosition(unit->Position() + Somewhere(0.1f, 0));
  }

private:
  template <class T>
  T& Make(Vector3 position, std::string_view layer = "Default") {
    SceneObject& object = SceneObject::Make("Part");
    object.SetLayer(Layers::Number(layer));
    object.GetTransform().SetPosition(position);
    return object.Add<T>();
  }

  Mesh _floor{MakeFloor()};
  std::vector<Transform*> _units;
};

/// The same level, built as the library's samples do it.
class PlainLevel {
public:
  PlainLevel() {
    Random::Seed(1);
    MeshData floor = MakeFloor();
    for (size_t i = 0; i < floor.Indices.size(); i += 3) {
      btVector3 corners[3];
      for (int k = 0; k < 3; k++) {
        Vector3 corner = floor.Positions[floor.Indices[i + k]];
        corners[k] = {corner.x, corner.y, corner.z};
      }
      _floor.addTriangle(corners[0], corners[1], corners[2]);
    }
    // The shape reads its triangles from _floor instead of copying them, so _floor must outlive
    // it.
    Add(std::make_unique<btBvhTriangleMeshShape>(&_floor, true), Vector3(0), Scenery, Unit, 0);
    // Bullet takes half extents: 1, 2, 1 is the wall of 2 by 4 by 2 in Level. With its centre at
    // height 2 it stands on the floor.
    for (int i = 0; i < Walls; i++)
      Add(std::make_unique<btBoxShape>(btVector3(1, 2, 1)), Somewhere(50, 2), Scenery, Unit, 0);
    for (int i = 0; i < Triggers; i++)
      Add(std::make_unique<btSphereShape>(2), Somewhere(20, 1), Aura, Unit, btCollisionObject::CF_NO_CONTACT_RESPONSE);
    // The capsule's height leaves out its round ends: 1 plus twice the radius of 0.5 makes 2, so a
    // centre at height 1 puts its foot on the floor.
    for (int i = 0; i < Units; i++)
      Add(std::make_unique<btCapsuleShape>(0.5f, 1), Somewhere(20, 1), Unit, Scenery | Aura,
          btCollisionObject::CF_KINEMATIC_OBJECT);
  }
  ~PlainLevel() {
    // The world keeps bare pointers, and _bodies is destroyed before _world, so the bodies must
    // leave the world first.
    for (auto& body : _bodies) _world.removeRigidBody(body.get());
  }

  void MoveUnits() {
    // The units were added last. Of 1 + 300 + 40 + 60 = 401 bodies they are 341 to 400.
    for (size_t i = _bodies.size() - Units; i < _bodies.size(); i++) {
      Vector3 way = Somewhere(0.1f, 0);
      btTransform place = _bodies[i]->getWorldTransform();
      place.setOrigin(place.getOrigin() + btVector3(way.x, way.y, way.z));
      _bodies[i]->setWorldTransform(place);
    }
  }
  // With 0 substeps Bullet makes one step of exactly the given time instead of dividing it into
  // fixed steps.
  void Step() { _world.stepSimulation(0.02f, 0); }

private:
  // Each group is a bit of its own, so that they can be joined into a mask. Two bodies meet only
  // if each one's mask contains the other's group, so units do not meet units.
  enum Group { Scenery = 1, Unit = 2, Aura = 4 };

  void Add(std::unique_ptr<btCollisionShape> shape, Vector3 position, int group, int meets, int flags) {
    // Mass 0 means that no force moves the body; the units move only through MoveUnits.
    btRigidBody::btRigidBodyConstructionInfo info(0, nullptr, shape.get());
    info.m_startWorldTransform.setOrigin({position.x, position.y, position.z});
    auto body = std::make_unique<btRigidBody>(info);
    body->setCollisionFlags(body->getCollisionFlags() | flags);
    // Keeps units and triggers from falling asleep, so that they take part in every step.
    if (flags) body->setActivationState(DISABLE_DEACTIVATION);
    _world.addRigidBody(body.get(), group, meets);
    _shapes.push_back(std::move(shape));
    _bodies.push_back(std::move(body));
  }

  btTriangleMesh _floor;
  btDefaultCollisionConfiguration _configuration;
  btCollisionDispatcher _dispatcher{&_configuration};
  btDbvtBroadphase _broadphase;
  btSequentialImpulseConstraintSolver _solver;
  // Must stay below the four members it is built from, so that it is destroyed before them.
  btDiscreteDynamicsWorld _world{&_dispatcher, &_broadphase, &_solver, &_configuration};
  std::vector<std::unique_ptr<btCollisionShape>> _shapes;
  std::vector<std::unique_ptr<btRigidBody>> _bodies;
};

/// A whole frame with its physics step, against the library's own step.
void PhysicsStep(benchmark::State& state) {
  Level level;
  PlainLevel plain;
  Compare(
      state, 1.3,
      [&] {
        level.MoveUnits();
        Frame::Run(0.02);
      },
      [&] {
        plain.MoveUnits();
        plain.Step();
      });
}
BENCHMARK(PhysicsStep)->Unit(benchmark::kMicrosecond);

/// The AI runs both queries for every unit in every frame.
void MeasureQuestion(benchmark::State& state, const std::function<void()>& ask) {
  // Has to exist while the queries run, though none of them names it.
  Level level;
  MeasureWithoutAllocations(state, ask);
  state.SetLabel("at most 1 us, 0 allocations");
}

void Ray(benchmark::State& state) {
  // The second point serves as a direction. Its height of 0 keeps the ray level at height 1, where
  // it can meet walls and units.
  MeasureQuestion(state, [] { benchmark::DoNotOptimize(Physics::Raycast(Somewhere(20, 1), Somewhere(1, 0), 10)); });
}
BENCHMARK(Ray);

void RayToTheGround(benchmark::State& state) {
  // Starts at height 6, above the walls' tops at 4, and its length of 10 is enough to reach the
  // floor at 0.
  MeasureQuestion(state, [] { benchmark::DoNotOptimize(Physics::Raycast(Somewhere(20, 6), -Up, 10)); });
}
BENCHMARK(RayToTheGround);

void Overlap(benchmark::State& state) {
  // Lives outside the lambda, so all queries write their answers into the same storage.
  std::array<Collider*, 100> buffer;
  MeasureQuestion(state,
                  [&] { benchmark::DoNotOptimize(Physics::OverlapSphere(Somewhere(20, 1), 5, Layers::All, buffer)); });
}
BENCHMARK(Overlap);

}  // namespace
}  // namespace Engine
