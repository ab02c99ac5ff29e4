#pragma once

namespace Engine {

class MeshRenderer;
class SceneObject;

/// Merges what is drawn below an object and will never move again, so that a whole dungeon needs few draws: one for
/// each material in each stretch of ground. The objects stay as they are, but for their renderers, which are switched
/// off.
void MergeMeshes(SceneObject& root);
/// The same for these renderers only. The merged meshes become children of the root.
void MergeMeshes(SceneObject& root, std::span<MeshRenderer* const> renderers);

}  // namespace Engine
