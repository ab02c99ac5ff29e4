// core/container doesn't depend on engine/scene, so this must not compile.
#include "engine/scene/SceneObject.h"
