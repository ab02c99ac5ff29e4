#pragma once
#include "engine/physics/Collider.h"
#include "engine/physics/LayerSettings.h"
#include "engine/scene/Layers.h"

namespace Engine {

class Joint;

/// What is where: questions to the colliders of all open scenes. They see every collider where it is at this moment.
///
/// Objects stand where the game puts them, but for those with a RigidBody. After each physics step triggers tell who
/// has come and who has gone.
class Physics {
public:
  /// The first solid collider on a way from origin, in a direction of any length. One that contains the origin is not
  /// struck. Without a direction or a length nothing is.
  static std::optional<RaycastHit> Raycast(Vector3 origin, Vector3 direction, float length,
                                           uint32_t layers = Layers::All);

  /// The solid colliders that reach into a sphere, in the order in which they came into the world. Fills the buffer and
  /// drops the rest. Gives the part of the buffer that was filled.
  static std::span<Collider*> OverlapSphere(Vector3 center, float radius, uint32_t layers, std::span<Collider*> buffer);

  /// Names the layers, and says which of them meet.
  static void SetLayers(const LayerSettings& settings);

private:
  friend Collider;
  friend Joint;
  friend class RigidBody;
  struct State;
  static State& Get();

  static void Add(Collider& collider);
  static void Remove(Collider& collider);
  /// Nobody hears of a collider that is gone.
  static void Forget(Collider& collider);
  static void Add(Joint& joint);
  static void Remove(Joint& joint);
  /// The joints hold something else than before.
  static void OutdateJoints();

  /// The collider's shape, place or layer has changed.
  static void Outdate(Collider& collider);
  /// Puts every collider where its object is now.
  static void Refresh();
  static void Build(Collider& collider);
  static void BuildJoints();

  static void Step();
  /// Puts objects that fall or were pushed where their colliders are now.
  static void MoveObjects();
  static void RaiseTriggers();
  static void RaiseBumps();
};

}  // namespace Engine
