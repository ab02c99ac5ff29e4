#pragma once
#include "engine/assets/gltf/GltfValues.h"
#include "engine/assets/Mesh.h"

namespace Engine {

/// Makes a mesh from a glTF file's. Its primitives become submeshes of one list of vertices. The skin names the bones
/// and may be null.
Mesh ReadGltfMesh(const tinygltf::Model& file, const tinygltf::Mesh& mesh, const tinygltf::Skin* skin);

}  // namespace Engine
