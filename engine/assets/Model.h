#pragma once
#include "engine/assets/AnimationClip.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Mesh.h"

namespace Engine {

/// A joint of a model's skeleton, or a part of its tree that carries a mesh or marks a place.
struct ModelNode {
  std::string Name;
  int Parent = -1;  // parents come before their children
  Vector3 Position{0};
  Quaternion Rotation{1, 0, 0, 0};
  Vector3 Scale{1};
};

/// What one file of a modelling program or of the art maker holds: meshes, the skeleton that moves them, and clips. The
/// file's own materials and textures are left out: the game's templates say how a model looks.
struct Model {
  std::vector<ModelNode> Nodes;
  std::vector<Mesh> Meshes;
  std::vector<AnimationClip> Clips;

  const Mesh* FindMesh(std::string_view name) const;
  const AnimationClip* FindClip(std::string_view name) const;
  /// The index of a joint by its name, or -1.
  int FindNode(std::string_view name) const;
};

std::unique_ptr<Model> ReadModel(const AssetFiles& files, const std::string& path);

}  // namespace Engine
