#pragma once
#include "engine/assets/AnimationClip.h"
#include "engine/assets/gltf/GltfValues.h"

namespace Engine {

/// Makes a clip from one animation of a glTF file.
AnimationClip ReadGltfClip(const tinygltf::Model& file, const tinygltf::Animation& animation);

}  // namespace Engine
