/*
 * Wraps a Bullet world that answers ray and sphere queries and reports which colliders touch. A
 * collider becomes a Body, a rigid body that owns its shape and refers back to its collider; Add
 * hands it to the world, Place then gives it its pose, and Remove takes it back and frees it. The
 * queries bypass Bullet's world queries: Search walks the broadphase's trees of bounding boxes,
 * and the bodies it finds answer exactly in their shape's local space. Step runs collision
 * detection, or a whole simulation step if there are dynamic bodies, and sorts the contacts into
 * trigger overlaps and bumps.
 */
#include "engine/physics/CollisionWorld.h"

#include <btBulletDynamicsCommon.h>
#include <BulletCollision/NarrowPhaseCollision/btRaycastCallback.h>

#include "engine/base/Triangle.h"

namespace Engine {
namespace {

constexpr float SmallestSize = 0.001f;  // Bullet divides by sizes

btVector3 ToLibrary(Vector3 value) { return {value.x, value.y, value.z}; }
Vector3 FromLibrary(const btVector3& value) { return {value.x(), value.y(), value.z()}; }

/// A triangle mesh with the copy of the vertices that Bullet reads.
class MeshBody : public btBvhTriangleMeshShape {
public:
  // What Bullet points into. Array keeps raw pointers to the buffers of both vectors, so neither
  // vector may change after construction.
  struct Content {
    std::vector<Vector3> Vertices;
    std::vector<uint32_t> Indices;
    btTriangleIndexVertexArray Array;

    explicit Content(const MeshShape& shape)
        : Vertices(shape.Source->Data().Positions), Indices(shape.Source->Data().Indices) {
      for (Vector3& vertex : Vertices) vertex *= shape.Scale;
      // An odd number of negative factors turns the triangles inside out, and swapping two corners
      // turns them back. A scale of (-1, -1, 1) is only a rotation, has a positive product and
      // needs no swap.
      if (shape.Scale.x * shape.Scale.y * shape.Scale.z < 0)  // a mirrored mesh keeps its front outside
        for (size_t i = 0; i + 2 < Indices.size(); i += 3) std::swap(Indices[i], Indices[i + 1]);
      btIndexedMesh mesh;
      mesh.m_numTriangles = int(Indices.size() / 3);
      mesh.m_triangleIndexBase = reinterpret_cast<const unsigned char*>(Indices.data());
      mesh.m_triangleIndexStride = 3 * sizeof(uint32_t);
      mesh.m_numVertices = int(Vertices.size());
      mesh.m_vertexBase = reinterpret_cast<const unsigned char*>(Vertices.data());
      mesh.m_vertexStride = sizeof(Vector3);
      Array.addIndexedMesh(mesh);
    }
  };

  // The base is constructed before the member, so it takes the array's address while the parameter
  // still owns the content. The flag asks for the quantized tree that ReachesInto walks.
  explicit MeshBody(std::unique_ptr<Content> content)
      : btBvhTriangleMeshShape(&content->Array, true), _content(std::move(content)) {}

  std::optional<Strike> StruckBy(const Ray& ray) {
    struct Search : btTriangleRaycastCallback {
      using btTriangleRaycastCallback::btTriangleRaycastCallback;
      btVector3 Normal{0, 0, 0};
      // Bullet reports a hit only if it is nearer than the last one, and the returned share
      // becomes the new limit. The normal that remains is therefore that of the nearest hit.
      float reportHit(const btVector3& normal, float share, int, int) override {
        Normal = normal;
        return share;
      }
    } search(ToLibrary(ray.Origin), ToLibrary(ray.Origin + ray.Direction * ray.Length), Search::kF_FilterBackfaces);
    performRaycast(&search, search.m_from, search.m_to);
    // The share starts at 1 and stays there when nothing is hit. A share of 0.25 on a ray of
    // length 8 is a distance of 2.
    if (search.m_hitFraction >= 1) return std::nullopt;
    return Strike{search.m_hitFraction * ray.Length, FromLibrary(search.Normal)};
  }

  // Walks the tree's flat node array without recursion and measures the distance to the triangles
  // whose boxes overlap the sphere's. Only the surface counts: a sphere that floats inside a
  // closed mesh without touching a triangle does not reach into it.
  bool ReachesInto(Vector3 center, float radius) {
    btOptimizedBvh& tree = *getOptimizedBvh();
    uint16_t low[3], high[3];
    // The corners are rounded outwards onto the tree's integer grid, the low one down and the high
    // one up, so that rounding loses no triangle.
    tree.quantizeWithClamp(low, ToLibrary(center - radius), 0);
    tree.quantizeWithClamp(high, ToLibrary(center + radius), 1);
    const QuantizedNodeArray& nodes = tree.getQuantizedNodeArray();
    for (int i = 0; i < nodes.size();) {
      const btQuantizedBvhNode& node = nodes[i];
      bool isNear = testQuantizedAabbAgainstQuantizedAabb(low, high, node.m_quantizedAabbMin, node.m_quantizedAabbMax);
      if (isNear && node.isLeafNode()) {
        Vector3 way = GetTriangle(node.getTriangleIndex()).Nearest(center) - center;
        if (glm::dot(way, way) <= radius * radius) return true;
      }
      // The children of a node follow it in the array, so a step of 1 descends, or goes on after a
      // leaf. The escape index jumps over the whole subtree of an inner node. A leaf keeps its
      // triangle number in that field, so it must not be asked for one.
      i += isNear || node.isLeafNode() ? 1 : node.getEscapeIndex();
    }
    return false;
  }

private:
  // Triangle 2 has the indices 6, 7 and 8. The number alone is enough because the array holds a
  // single indexed mesh.
  Triangle GetTriangle(int number) const {
    const uint32_t* corners = &_content->Indices[3 * size_t(number)];
    return {_content->Vertices[corners[0]], _content->Vertices[corners[1]], _content->Vertices[corners[2]]};
  }

  std::unique_ptr<Content> _content;
};

std::unique_ptr<btCollisionShape> MakeShape(const CollisionShape& shape) {
  if (auto* box = std::get_if<BoxShape>(&shape))
    return std::make_unique<btBoxShape>(ToLibrary(glm::max(box->Size, SmallestSize) / 2.0f));
  if (auto* sphere = std::get_if<SphereShape>(&shape))
    return std::make_unique<btSphereShape>(std::max(sphere->Radius, SmallestSize));
  if (auto* capsule = std::get_if<CapsuleShape>(&shape)) {
    float radius = std::max(capsule->Radius, SmallestSize);
    // Bullet's height is that of the cylinder between the round ends: radius 0.5 and height 2
    // leave 1. A height below twice the radius leaves 0, which is a sphere.
    return std::make_unique<btCapsuleShape>(radius, std::max(capsule->Height - 2 * radius, 0.0f));
  }
  const MeshShape& mesh = std::get<MeshShape>(shape);
  // Without triangles there is no tree to build. Ask gives an empty shape the answer that nothing
  // was met.
  if (!mesh.Source || mesh.Source->Data().Indices.empty()) return std::make_unique<btEmptyShape>();
  return std::make_unique<MeshBody>(std::make_unique<MeshBody::Content>(mesh));
}

}  // namespace

// Serves triggers, solid colliders and dynamic bodies alike; with mass 0 the simulation does not
// move it. The base is initialized before the members, so it reads the shape's pointer and inertia
// before Shape takes ownership.
struct CollisionWorld::Body : btRigidBody {
  Collider& Owner;
  std::unique_ptr<btCollisionShape> Shape;
  uint64_t Age;
  int Layer;
  bool IsTrigger;

  Body(Collider& owner, std::unique_ptr<btCollisionShape> shape, uint64_t age, int layer, bool isTrigger,
       Dynamics dynamics)
      : btRigidBody(dynamics.Mass, nullptr, shape.get(), InertiaOf(*shape, dynamics.Mass)),
        Owner(owner),
        Shape(std::move(shape)),
        Age(age),
        Layer(layer),
        IsTrigger(isTrigger) {
    // Has to be set before the body is added, because the world hands its gravity to a rigid body
    // at that moment.
    if (!dynamics.Falls) setFlags(getFlags() | BT_DISABLE_WORLD_GRAVITY);
    if (IsTrigger) setCollisionFlags(getCollisionFlags() | CF_NO_CONTACT_RESPONSE);
    if (!IsDynamic()) setActivationState(DISABLE_DEACTIVATION);  // a sleeping body would miss new contacts
  }

  // Static, since it runs before the body exists.
  static btVector3 InertiaOf(const btCollisionShape& shape, float mass) {
    btVector3 inertia(0, 0, 0);
    if (mass > 0) shape.calculateLocalInertia(mass, inertia);
    return inertia;
  }

  bool IsDynamic() const { return getInvMass() > 0; }

  // The client object is a void pointer made from a btCollisionObject, so it must be cast back to
  // that type first. The cast to Body holds because only bodies are added to the world.
  static Body& Of(const btBroadphaseProxy* proxy) {
    return *static_cast<Body*>(static_cast<btCollisionObject*>(proxy->m_clientObject));
  }

  bool IsSolidIn(uint32_t mask) const { return !IsTrigger && (mask >> Layer & 1); }

  /// Runs a query on its shape, in the shape's local space.
  template <class TQuestion>
  auto Ask(const TQuestion& question) const {
    // Sizes are read back from the Bullet shape, so they are the clamped ones: a capsule made with
    // radius 0.5 and height 0.6 answers as one of height 1. A mesh answers through its own
    // methods.
    switch (Shape->getShapeType()) {
      case SPHERE_SHAPE_PROXYTYPE:
        return question(SphereShape{static_cast<btSphereShape&>(*Shape).getRadius()});
      case CAPSULE_SHAPE_PROXYTYPE: {
        auto& capsule = static_cast<btCapsuleShape&>(*Shape);
        return question(CapsuleShape{capsule.getRadius(), 2 * (capsule.getHalfHeight() + capsule.getRadius())});
      }
      case BOX_SHAPE_PROXYTYPE:
        return question(BoxShape{2.0f * FromLibrary(static_cast<btBoxShape&>(*Shape).getHalfExtentsWithMargin())});
      case TRIANGLE_MESH_SHAPE_PROXYTYPE:
        return question(static_cast<MeshBody&>(*Shape));
      default:
        return decltype(question(BoxShape())){};
    }
  }

  // A pose has no scale, so a distance along the local ray is also the distance in the world, and
  // only the normal must be turned back. Multiplying a vector by the basis from the left applies
  // the transpose, which is the inverse of a rotation.
  std::optional<Strike> StruckBy(const Ray& ray) const {
    const btTransform& pose = getWorldTransform();
    Ray local{FromLibrary(pose.invXform(ToLibrary(ray.Origin))),
              FromLibrary(ToLibrary(ray.Direction) * pose.getBasis()), ray.Length};
    auto strike = Ask([&](auto&& shape) { return shape.StruckBy(local); });
    if (strike) strike->Normal = FromLibrary(pose.getBasis() * ToLibrary(strike->Normal));
    return strike;
  }

  bool ReachesInto(Vector3 center, float radius) const {
    Vector3 local = FromLibrary(getWorldTransform().invXform(ToLibrary(center)));
    return Ask([&](auto&& shape) { return shape.ReachesInto(local, radius); });
  }
};

struct CollisionWorld::Library : btOverlapFilterCallback {
  btDefaultCollisionConfiguration Configuration;
  btCollisionDispatcher Dispatcher{&Configuration};
  btDbvtBroadphase Broadphase;
  btSequentialImpulseConstraintSolver Solver;
  btDiscreteDynamicsWorld World{&Dispatcher, &Broadphase, &Solver, &Configuration};
  // Bit b of row a says whether layers a and b collide. The filter reads only the row of the body
  // that Bullet passes first, so the matrix must be symmetric.
  std::array<uint32_t, 32> Meetings;
  std::vector<std::unique_ptr<btTypedConstraint>> Joints;
  std::vector<const Body*> Found;  // results of an overlap query; reused
  int DynamicBodies = 0;           // bodies that have Dynamics

  Library() {
    Meetings.fill(~uint32_t(0));
    // A step then skips the bounding boxes of sleeping bodies; Place updates the box of a body
    // that it moves.
    World.setForceUpdateAllAabbs(false);
    World.setGravity({0, -9.81f, 0});
    Broadphase.getOverlappingPairCache()->setOverlapFilterCallback(this);
  }
  // The world's object list is all that keeps track of the bodies, so they are freed here, while
  // the world still exists.
  ~Library() {
    while (World.getNumCollisionObjects()) Remove(*static_cast<Body*>(World.getCollisionObjectArray()[0]));
  }

  void Remove(Body& body) {
    // Frees the body at the end of the method, after the joints that refer to it and the world
    // have let go of it.
    std::unique_ptr<Body> owned(&body);
    if (body.IsDynamic()) {
      RemoveJoints();
      DynamicBodies--;
    }
    World.removeCollisionObject(&body);
  }

  void RemoveJoints() {
    for (auto& joint : Joints) World.removeConstraint(joint.get());
    Joints.clear();
  }

  /// Visits the solid bodies in a layer mask whose bounding boxes pass a test.
  template <class TTest, class TVisit>
  void Search(uint32_t mask, const TTest& isNear, const TVisit& visit) const {
    // A lambda cannot name itself, so it receives itself as a parameter. The test is asked anew at
    // each node reached, so one that tightens during the walk prunes what comes later.
    auto walk = [&](auto& walk, const btDbvtNode& node) -> void {
      if (!isNear(node.volume)) return;
      if (node.isinternal()) {
        walk(walk, *node.childs[0]);
        walk(walk, *node.childs[1]);
      } else if (const Body& body = Body::Of(static_cast<btDbvtProxy*>(node.data)); body.IsSolidIn(mask)) {
        visit(body);
      }
    };
    // The broadphase keeps two trees, one for bodies that moved recently and one for those at
    // rest. An empty tree has no root.
    for (const btDbvt& tree : Broadphase.m_sets)
      if (tree.m_root) walk(walk, *tree.m_root);
  }

  /// Static and kinematic bodies do not collide with each other, only with triggers and dynamic bodies.
  bool needBroadphaseCollision(btBroadphaseProxy* first, btBroadphaseProxy* second) const override {
    const Body &a = Body::Of(first), &b = Body::Of(second);
    // True for exactly one trigger, or for two solid bodies of which at least one is dynamic. Two
    // triggers never meet.
    bool matters = a.IsTrigger != b.IsTrigger || (!a.IsTrigger && (a.IsDynamic() || b.IsDynamic()));
    return matters && (Meetings[a.Layer] >> b.Layer & 1);
  }
};

CollisionWorld::CollisionWorld() : _library(std::make_unique<Library>()) {}
CollisionWorld::~CollisionWorld() = default;

void CollisionWorld::SetMeetings(const std::array<uint32_t, 32>& meetings) { _library->Meetings = meetings; }

CollisionWorld::Body& CollisionWorld::Add(Collider& owner, uint64_t age, const CollisionShape& shape, int layer,
                                          bool isTrigger, std::optional<Dynamics> dynamics) {
  if (isTrigger || std::holds_alternative<MeshShape>(shape)) dynamics.reset();
  auto body =
      std::make_unique<Body>(owner, MakeShape(shape), age, layer, isTrigger, dynamics.value_or(Dynamics{.Mass = 0}));
  if (dynamics) {
    _library->World.addRigidBody(body.get());
    _library->DynamicBodies++;
  } else {
    _library->World.addCollisionObject(body.get());
  }
  // No smart pointer owns the body from here on: it lives until it is passed to Remove or the
  // library is destroyed.
  return *body.release();
}

void CollisionWorld::Place(Body& body, Vector3 position, Quaternion rotation) {
  body.setWorldTransform(btTransform({rotation.x, rotation.y, rotation.z, rotation.w}, ToLibrary(position)));
  // Updates the bounding box at once, so that a query before the next step finds the body in its
  // new place.
  _library->World.updateSingleAabb(&body);
}

void CollisionWorld::Remove(Body& body) { _library->Remove(body); }

std::optional<RaycastHit> CollisionWorld::Raycast(Vector3 origin, Vector3 direction, float length,
                                                  uint32_t mask) const {
  Ray ray{origin, Normalize(direction), length};
  // The negated comparison also turns away a length that is not a number.
  if (ray.Direction == Vector3(0) || !(length > 0)) return std::nullopt;

  // Take a ray with no x direction that starts at x = 0. A box from 1 to 2 is entered at 1e18,
  // beyond any usual length, and so missed; one from -1 to 1 spans -1e18 to 1e18 and sets no
  // limit. An infinite factor would give NaN for a face exactly at the origin.
  constexpr float Steepest = 1e18f;  // in place of a division by zero
  Vector3 perLength;
  for (int i = 0; i < 3; i++)
    perLength[i] = std::abs(ray.Direction[i]) > 1 / Steepest ? 1 / ray.Direction[i] : Steepest;
  auto isCrossed = [&](const btDbvtVolume& box) {
    Vector3 a = (FromLibrary(box.Mins()) - origin) * perLength, b = (FromLibrary(box.Maxs()) - origin) * perLength;
    Vector3 enters = glm::min(a, b), leaves = glm::max(a, b);
    // The ray is inside the box between its last entry and its first exit over the three axes.
    // Zero and the ray's length bound that interval.
    return std::max({enters.x, enters.y, enters.z, 0.0f}) <= std::min({leaves.x, leaves.y, leaves.z, ray.Length});
  };
  std::optional<RaycastHit> hit;
  _library->Search(mask, isCrossed, [&](const Body& body) {
    auto strike = body.StruckBy(ray);
    if (!strike) return;
    // The box test reads the same ray, so farther subtrees are skipped too. Bodies come in no
    // order of distance, and a later strike replaces an earlier one because the shortened ray
    // can't reach past it.
    ray.Length = strike->Distance;  // anything behind this hit no longer matters
    hit = {origin + ray.Direction * ray.Length, strike->Normal, ray.Length, &body.Owner};
  });
  return hit;
}

std::span<Collider*> CollisionWorld::OverlapSphere(Vector3 center, float radius, uint32_t mask,
                                                   std::span<Collider*> buffer) const {
  // The list is shared by all calls, so two overlap queries must not run at the same time.
  std::vector<const Body*>& found = _library->Found;
  found.clear();
  auto isNear = [&](const btDbvtVolume& box) {
    // The way from the center to the nearest point of the box; it is zero if the center lies
    // inside.
    Vector3 way = glm::clamp(center, FromLibrary(box.Mins()), FromLibrary(box.Maxs())) - center;
    return glm::dot(way, way) <= radius * radius;
  };
  _library->Search(mask, isNear, [&](const Body& body) {
    if (body.ReachesInto(center, radius)) found.push_back(&body);
  });
  // The trees yield bodies in no useful order. Sorting before the cut makes a short buffer keep
  // the oldest colliders.
  std::sort(found.begin(), found.end(), [](auto* a, auto* b) { return a->Age < b->Age; });
  size_t count = std::min(buffer.size(), found.size());
  for (size_t i = 0; i < count; i++) buffer[i] = &found[i]->Owner;
  return buffer.first(count);
}

void CollisionWorld::Step(float seconds, std::vector<Touch>& inTriggers, std::vector<Touch>& bumps) {
  inTriggers.clear();
  bumps.clear();
  // With 0 as the maximum of substeps, Bullet simulates the given time as a single step. Without
  // dynamic bodies, finding the contacts is enough.
  if (HasDynamics())
    _library->World.stepSimulation(seconds, 0);
  else
    _library->World.performDiscreteCollisionDetection();

  for (int i = 0; i < _library->Dispatcher.getNumManifolds(); i++) {
    btPersistentManifold& contact = *_library->Dispatcher.getManifoldByIndexInternal(i);
    auto* first = static_cast<const Body*>(contact.getBody0());
    auto* other = static_cast<const Body*>(contact.getBody1());
    // Puts the trigger first or, between solid bodies, the one that is not dynamic. Triggers are
    // never dynamic, so the two conditions cannot conflict.
    if (other->IsTrigger || first->IsDynamic()) std::swap(first, other);
    // Bullet also keeps points that are still slightly apart, with a positive distance; those are
    // no touch.
    bool isTouching = false;
    for (int point = 0; point < contact.getNumContacts(); point++)
      isTouching |= contact.getContactPoint(point).getDistance() <= 0;
    // Cached contact points let bodies rest, but would report a trigger long after the collider has left it.
    if (first->IsTrigger) contact.clearManifold();
    // If the first is still dynamic after the swap, both are, and such pairs are not reported.
    if (!isTouching || first->IsDynamic()) continue;
    (first->IsTrigger ? inTriggers : bumps).push_back({&first->Owner, &other->Owner, {first->Age, other->Age}});
  }
  // Physics compares this list with that of the previous step by std::set_difference, which needs
  // both in order.
  std::sort(inTriggers.begin(), inTriggers.end());
  std::sort(bumps.begin(), bumps.end());
}

bool CollisionWorld::HasDynamics() const { return _library->DynamicBodies > 0; }
bool CollisionWorld::IsDynamic(const Body& body) { return body.IsDynamic(); }

std::pair<Vector3, Quaternion> CollisionWorld::PoseOf(const Body& body) {
  // Bullet's constructor takes x, y, z, w, as in Place, but this one takes w first.
  btQuaternion turn = body.getWorldTransform().getRotation();
  return {FromLibrary(body.getWorldTransform().getOrigin()), Quaternion(turn.w(), turn.x(), turn.y(), turn.z())};
}

Vector3 CollisionWorld::VelocityOf(const Body& body) { return FromLibrary(body.getLinearVelocity()); }

void CollisionWorld::SetVelocity(Body& body, Vector3 velocity) {
  body.setLinearVelocity(ToLibrary(velocity));
  // A sleeping body would not move despite its new velocity.
  body.activate();
}

// Both bodies must already be in place, because the joint's point is converted to the local space
// of each. With unrotated bodies at heights 2 and 0 and a place at height 1, the pivots are 1
// below the first and 1 above the second.
void CollisionWorld::AddJoint(Body& first, Body& second, Vector3 place, float degrees) {
  btTransform pivot(btQuaternion::getIdentity(), ToLibrary(place));
  auto joint = std::make_unique<btConeTwistConstraint>(first, second, first.getWorldTransform().inverse() * pivot,
                                                       second.getWorldTransform().inverse() * pivot);
  float angle = degrees / DegreesPerRadian;
  joint->setLimit(angle, angle, angle);
  // The flag stops the two joined bodies from colliding with each other.
  _library->World.addConstraint(joint.get(), true);
  _library->Joints.push_back(std::move(joint));
}

void CollisionWorld::RemoveJoints() { _library->RemoveJoints(); }

}  // namespace Engine
