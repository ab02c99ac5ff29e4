/*
 * Keeps the shared drawer in a static handle that is checked on each call and refilled when it is
 * empty.
 */
#include "debug/DebugGizmoDrawer.h"

#include "engine/scene/SceneObject.h"

namespace Features::Debug {

DebugGizmoDrawer& DebugGizmoDrawer::Debug() {
  static Handle<DebugGizmoDrawer> drawer;
  if (!drawer) {
    SceneObject& object = SceneObject::Make("Debug Gizmo Drawer");
    object.MakePersistent();
    drawer = object.Add<DebugGizmoDrawer>();
  }
  return *drawer;
}

}  // namespace Features::Debug
