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

/// What lets a body fall and be pushed.
struct Dynamics {
  float Mass = 1;
  bool Falls = true;
};

/// The shapes of the active colliders and what they meet. Physics keeps it in step with the scene.
class CollisionWorld {
public:
  struct Body;

  /// A solid collider in a trigger, or a collider that the game moves against one that can be pushed. Ordered by who is
  /// older.
  struct Touch {
    Collider* First;
    Collider* Other;
    std::pair<uint64_t, uint64_t> Ages;
    auto operator<=>(const Touch& other) const { return Ages <=> other.Ages; }
    bool operator==(const Touch& other) const { return Ages == other.Ages; }
  };

  CollisionWorld();
  ~CollisionWorld();

  /// Which other layers each layer meets, as a mask. At first all meet.
  void SetMeetings(const std::array<uint32_t, 32>& meetings);

  /// Of two owners the older one has the lower age number. A mesh is copied and may go; nothing pushes it.
  Body& Add(Collider& owner, uint64_t age, const CollisionShape& shape, int layer, bool isTrigger,
            std::optional<Dynamics> dynamics = std::nullopt);
  void Place(Body& body, Vector3 position, Quaternion rotation);
  void Remove(Body& body);

  std::optional<RaycastHit> Raycast(Vector3 origin, Vector3 direction, float length, uint32_t mask) const;
  std::span<Collider*> OverlapSphere(Vector3 center, float radius, uint32_t mask, std::span<Collider*> buffer) const;

  /// Lets time pass. Tells every trigger with each solid collider in it, and who runs into something that can be
  /// pushed.
  void Step(float seconds, std::vector<Touch>& inTriggers, std::vector<Touch>& bumps);

  // Of bodies that fall and are pushed.
  bool HasDynamics() const;
  static bool IsDynamic(const Body& body);
  static std::pair<Vector3, Quaternion> PoseOf(const Body& body);
  static Vector3 VelocityOf(const Body& body);
  static void SetVelocity(Body& body, Vector3 velocity);
  /// Keeps a point of two bodies together, and their turn against each other within an angle. Removing any such
  /// body takes all joints away.
  void AddJoint(Body& first, Body& second, Vector3 place, float degrees);
  void RemoveJoints();

private:
  struct Library;
  std::unique_ptr<Library> _library;
};

}  // namespace Engine
