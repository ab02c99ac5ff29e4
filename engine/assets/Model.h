#pragma once
#include "engine/assets/AnimationClip.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Mesh.h"
#include "engine/assets/TextureData.h"

namespace Engine {

/// A joint of a model's skeleton, or a part of its tree that carries a mesh or marks a place.
struct ModelNode {
  std::string Name;
  int Parent = -1;  // parents stand before their children
  Vector3 Position{0};
  Quaternion Rotation{1, 0, 0, 0};
  Vector3 Scale{1};
  int Mesh = -1;  // place in the model's meshes
};

/// How the model's file wishes one of its materials to look. The game's templates may name a material of their own.
struct ModelMaterial {
  std::string Name;
  Color BaseColor;
  int Texture = -1;  // place in the model's textures
};

/// What one file of a modelling program or of the art maker holds: meshes, the skeleton that moves them, and clips.
struct Model {
  std::vector<ModelNode> Nodes;
  std::vector<Mesh> Meshes;
  std::vector<AnimationClip> Clips;
  std::vector<ModelMaterial> Materials;
  std::vector<TextureData> Textures;

  const Mesh* FindMesh(std::string_view name) const;
  const AnimationClip* FindClip(std::string_view name) const;
  /// The place of a joint by its name, or -1.
  int FindNode(std::string_view name) const;
};

std::unique_ptr<Model> ReadModel(const AssetFiles& files, const std::string& path);

}  // namespace Engine
