#pragma once
#include "engine/physics/Collider.h"
#include "engine/physics/LayerSettings.h"
#include "engine/scene/Layers.h"

namespace Engine {

class Joint;

/// Raycasts and overlap queries against the colliders of all open scenes. They see every collider where it is at this
/// moment.
///
/// Only the game moves objects, except those with a RigidBody. After each physics step, triggers report the colliders
/// that entered and left.
class Physics {
public:
  /// The first solid collider along a ray. The direction need not be normalized. A collider that contains the origin is
  /// not hit, and with a zero direction or length nothing is.
  static std::optional<RaycastHit> Raycast(Vector3 origin, Vector3 direction, float length,
                                           uint32_t layers = Layers::All);

  /// The solid colliders that overlap a sphere, in the order in which they were added. Fills the buffer and drops the
  /// rest. Returns the part of the buffer that was filled.
  static std::span<Collider*> OverlapSphere(Vector3 center, float radius, uint32_t layers, std::span<Collider*> buffer);

  /// Names the layers, and says which of them collide.
  static void SetLayers(const LayerSettings& settings);

private:
  friend Collider;
  friend Joint;
  friend class RigidBody;
  struct State;
  static State& Get();

  static void Add(Collider& collider);
  static void Remove(Collider& collider);
  /// Drops the contacts and pending events of a collider that is being destroyed.
  static void Forget(Collider& collider);
  static void Add(Joint& joint);
  static void Remove(Joint& joint);
  /// Marks the joints for rebuilding.
  static void OutdateJoints();

  /// The collider's shape, pose or layer has changed.
  static void Outdate(Collider& collider);
  /// Puts every collider where its object is now.
  static void Refresh();
  static void Build(Collider& collider);
  static void BuildJoints();

  static void Step();
  /// Moves the objects of dynamic bodies to their simulated poses.
  static void MoveObjects();
  static void RaiseTriggers();
  static void RaiseBumps();
};

}  // namespace Engine
