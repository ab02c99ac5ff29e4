// The container has no right to the scene, so this must not compile.
#include "engine/scene/SceneObject.h"
