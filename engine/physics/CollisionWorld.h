#pragma once
#include "engine/physics/CollisionShape.h"

namespace Engine {

class Collider;

/// What a ray has struck.
struct RaycastHit {
  Vector3 Point{0};
  Vector3 Normal{0};
  float Distance = 0;
  Collider* Struck = nullptr;
};

/// The parameters of a dynamic body, which falls and can be pushed.
struct Dynamics {
  float Mass = 1;
  bool Falls = true;
};

/// The active colliders and their contacts, in a Bullet world. Physics keeps it in sync with the scene.
class CollisionWorld {
public:
  struct Body;

  /// A solid collider in a trigger, or a collider that the game moves against a dynamic one. Ordered by the colliders'
  /// ages.
  struct Touch {
    Collider* First;
    Collider* Other;
    std::pair<uint64_t, uint64_t> Ages;
    auto operator<=>(const Touch& other) const { return Ages <=> other.Ages; }
    bool operator==(const Touch& other) const { return Ages == other.Ages; }
  };

  CollisionWorld();
  ~CollisionWorld();

  /// The collision matrix: for each layer, a mask of the layers that it collides with. Initially all collide.
  void SetMeetings(const std::array<uint32_t, 32>& meetings);

  /// Of two owners the older one has the lower age number. A mesh is copied, so the source may be freed; a mesh body is
  /// never dynamic.
  Body& Add(Collider& owner, uint64_t age, const CollisionShape& shape, int layer, bool isTrigger,
            std::optional<Dynamics> dynamics = std::nullopt);
  void Place(Body& body, Vector3 position, Quaternion rotation);
  void Remove(Body& body);

  std::optional<RaycastHit> Raycast(Vector3 origin, Vector3 direction, float length, uint32_t mask) const;
  std::span<Collider*> OverlapSphere(Vector3 center, float radius, uint32_t mask, std::span<Collider*> buffer) const;

  /// Steps the simulation. Reports every pair of a trigger and a solid collider in it, and every collider that runs
  /// into a dynamic body.
  void Step(float seconds, std::vector<Touch>& inTriggers, std::vector<Touch>& bumps);

  // For dynamic bodies.
  bool HasDynamics() const;
  static bool IsDynamic(const Body& body);
  static std::pair<Vector3, Quaternion> PoseOf(const Body& body);
  static Vector3 VelocityOf(const Body& body);
  static void SetVelocity(Body& body, Vector3 velocity);
  /// Joins two bodies at a point and limits their relative rotation to an angle. Removing any dynamic body removes all
  /// joints.
  void AddJoint(Body& first, Body& second, Vector3 place, float degrees);
  void RemoveJoints();

private:
  struct Library;
  std::unique_ptr<Library> _library;
};

}  // namespace Engine
