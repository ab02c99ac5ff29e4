/*
 * Reports changes of a collider to Physics, which does the actual work.
 */
#include "engine/physics/Collider.h"

#include "engine/physics/Physics.h"

namespace Engine {

Collider::Collider() {
  // Ages count up from 1 in order of creation.
  static uint64_t last = 0;
  _age = ++last;
}

Collider::~Collider() { Physics::Forget(*this); }

void Collider::SetTrigger(bool isTrigger) {
  _isTrigger = isTrigger;
  Reshape();
}

void Collider::Reshape() {
  // An inactive collider is only marked here, without telling Physics.
  _isBuilt = false;
  if (IsActive()) HasMoved();
}

void Collider::HasMoved() { Physics::Outdate(*this); }

void Collider::Enabled() { Physics::Add(*this); }
void Collider::Disabled() { Physics::Remove(*this); }

}  // namespace Engine
