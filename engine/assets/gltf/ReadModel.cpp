/*
 * Builds a model from a .glb file: the bytes are parsed, the node trees of all scenes are
 * flattened into one list, and then meshes and animations are converted. A node's Parent is an
 * index into that list, -1 for a root. A file that isn't found gives null, while one that can't be
 * parsed throws.
 */
#include "engine/assets/gltf/GltfClip.h"
#include "engine/assets/gltf/GltfMesh.h"
#include "engine/assets/gltf/Mirror.h"
#include "engine/assets/Model.h"

namespace Engine {

namespace {

tinygltf::Model Parse(const std::string& bytes) {
  tinygltf::TinyGLTF parser;
  // Images are skipped: the game's materials name their own textures.
  auto leaveOut = [](tinygltf::Image*, int, std::string*, std::string*, int, int, const unsigned char*, int, void*) {
    // The parser takes false for a failed image and would reject the whole file.
    return true;
  };
  parser.SetImageLoader(leaveOut, nullptr);
  tinygltf::Model file;
  std::string error, warning;
  if (!parser.LoadBinaryFromMemory(&file, &error, &warning, reinterpret_cast<const unsigned char*>(bytes.data()),
                                   static_cast<unsigned>(bytes.size())))
    throw std::runtime_error(error.empty() ? "not a model" : error);
  return file;
}

ModelNode ReadNode(const tinygltf::Node& node, int parent) {
  ModelNode made;
  made.Name = node.name;
  made.Parent = parent;
  auto vector = [](const std::vector<double>& v) { return Vector3(v.at(0), v.at(1), v.at(2)); };
  if (!node.matrix.empty()) {
    Matrix4 matrix;
    // glTF stores matrices by column, as glm does, so i / 4 is the column, and elements 12 to 14
    // end up as the translation in matrix[3].
    for (int i = 0; i < 16; i++) matrix[i / 4][i % 4] = static_cast<float>(node.matrix.at(i));
    matrix = Mirror(matrix);
    glm::mat3 turn(matrix);
    made.Scale = {glm::length(turn[0]), glm::length(turn[1]), glm::length(turn[2])};
    // Dividing each column by its length takes the scale out, as quat_cast expects. The lower
    // bound avoids dividing by zero when an axis is scaled to 0.
    for (int i = 0; i < 3; i++) turn[i] /= std::max(made.Scale[i], 1e-6f);
    made.Position = matrix[3];
    made.Rotation = glm::quat_cast(turn);
  }
  if (!node.translation.empty()) made.Position = Mirror(vector(node.translation));
  // Scale needs no mirroring: flipping x before and after a scaling along the axes changes
  // nothing.
  if (!node.scale.empty()) made.Scale = vector(node.scale);
  if (!node.rotation.empty()) {
    const auto& q = node.rotation;
    // glTF lists a quaternion as x, y, z, w, while this constructor takes w first.
    made.Rotation = Mirror(glm::normalize(Quaternion(q.at(3), q.at(0), q.at(1), q.at(2))));
  }
  return made;
}

void AddTree(const tinygltf::Model& file, int node, int parent, Model& model) {
  // In a valid file each node occurs once in the tree.
  if (model.Nodes.size() >= file.nodes.size()) throw std::runtime_error("a part of the model contains itself");
  model.Nodes.push_back(ReadNode(file.nodes.at(node), parent));
  // Taken before the recursion, since each child makes the list longer. Parents thus come before
  // their children.
  int place = static_cast<int>(model.Nodes.size()) - 1;
  for (int child : file.nodes.at(node).children) AddTree(file, child, place, model);
}

// glTF ties a skin to a node, not to a mesh, so the first node that uses this mesh with a skin
// decides. Null when there is none.
const tinygltf::Skin* FindSkin(const tinygltf::Model& file, int mesh) {
  for (const tinygltf::Node& node : file.nodes)
    if (node.mesh == mesh && node.skin >= 0) return &file.skins.at(node.skin);
  return nullptr;
}

}  // namespace

std::unique_ptr<Model> ReadModel(const AssetFiles& files, const std::string& path) {
  auto* location = files.Find(path, {".glb"});
  if (!location) return nullptr;
  tinygltf::Model file = Parse(location->Read());

  auto model = std::make_unique<Model>();
  for (const tinygltf::Scene& scene : file.scenes)
    for (int root : scene.nodes) AddTree(file, root, -1, *model);
  for (size_t i = 0; i < file.meshes.size(); i++)
    model->Meshes.push_back(ReadGltfMesh(file, file.meshes[i], FindSkin(file, static_cast<int>(i))));
  for (const auto& animation : file.animations) model->Clips.push_back(ReadGltfClip(file, animation));
  return model;
}

}  // namespace Engine
