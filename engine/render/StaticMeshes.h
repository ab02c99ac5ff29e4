#pragma once

namespace Engine {

class SceneObject;

/// Merges what is drawn below an object and will never move again, so that a whole dungeon needs few draws: one for
/// each material in each stretch of ground. The objects stay as they are, but for their renderers, which are switched
/// off.
void MergeMeshes(SceneObject& root);

}  // namespace Engine
