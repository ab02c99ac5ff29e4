#pragma once

namespace Engine {

class MeshRenderer;
class SceneObject;

/// Static batching: merges the meshes below an object, which must not move afterwards, so that a dungeon needs one draw
/// call per material and grid cell. The original objects remain, with their renderers disabled.
void MergeMeshes(SceneObject& root);
/// The same for these renderers only. The merged meshes become children of the root.
void MergeMeshes(SceneObject& root, std::span<MeshRenderer* const> renderers);

}  // namespace Engine
