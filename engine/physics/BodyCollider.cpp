/*
 * Holds only the class description; the shape comes from CapsuleCollider.
 */
#include "engine/physics/BodyCollider.h"

#include "engine/base/Describe.h"

DESCRIBE(Engine::BodyCollider)
