/*
 * Looks up the meshes, clips and nodes of a model by name. The Find functions of PartOf go through
 * the model's own lookup and add a default for an empty name and a warning when nothing fits.
 */
#include "engine/assets/Model.h"

#include "engine/base/Log.h"

namespace Engine {

namespace {

// The result points into the list, so it holds until the list changes. The first of several equal
// names wins.
template <class T>
const T* FindNamed(const std::vector<T>& list, std::string_view name, auto nameOf) {
  auto found = std::ranges::find(list, name, nameOf);
  return found != list.end() ? &*found : nullptr;
}

template <class T>
const T* FindPart(const std::vector<T>& list, std::string_view name, const T* named, const char* word) {
  const T* part = name.empty() && !list.empty() ? &list.front() : named;
  if (!part) Log::WarnOnce(fmt::format("{} {}", word, name), "There is no {} {} in its model", word, name);
  return part;
}

}  // namespace

const Mesh* Model::FindMesh(std::string_view name) const { return FindNamed(Meshes, name, &Mesh::Name); }

const AnimationClip* Model::FindClip(std::string_view name) const {
  return FindNamed(Clips, name, &AnimationClip::Name);
}

int Model::FindNode(std::string_view name) const {
  auto* node = FindNamed(Nodes, name, &ModelNode::Name);
  // The distance from the start of the array is the index.
  return node ? static_cast<int>(node - Nodes.data()) : -1;
}

const Mesh* PartOf<Mesh>::Find(const Model& model, std::string_view name) {
  return FindPart(model.Meshes, name, model.FindMesh(name), "mesh");
}

const AnimationClip* PartOf<AnimationClip>::Find(const Model& model, std::string_view name) {
  return FindPart(model.Clips, name, model.FindClip(name), "clip");
}

}  // namespace Engine
