/*
 * Passes seven physics component classes to ComponentClasses, one Add call for each.
 * CapsuleCollider and RigidBody have no include of their own here, so they arrive through one of
 * the headers that are included.
 */
#include "engine/physics/PhysicsClasses.h"

#include "engine/physics/BodyCollider.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Joint.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/SphereCollider.h"
#include "engine/scene/ComponentClasses.h"

namespace Engine {

void AddPhysicsClasses() {
  ComponentClasses::Add<BoxCollider>();
  ComponentClasses::Add<SphereCollider>();
  ComponentClasses::Add<CapsuleCollider>();
  ComponentClasses::Add<MeshCollider>();
  ComponentClasses::Add<BodyCollider>();
  ComponentClasses::Add<RigidBody>();
  ComponentClasses::Add<Joint>();
}

}  // namespace Engine
