/*
 * Collects a view's geometry and sorts it into batches, transparent entries and sprite vertices.
 * Begin empties the list, SetState describes the next renderer, the Add calls append, and Finish
 * must run before the transparent entries are read in order. A mesh goes through AddObject, which
 * records its light and transforms, and then submesh by submesh through AddSubmesh, which picks
 * the lists. Entries refer to objects by index, since the vectors may move as they grow.
 */
#include "engine/render/frame/DrawList.h"

namespace Engine {

namespace {

// One static instance keeps the address constant. Batch keys compare materials by address, so
// objects without a material can still share a batch.
const Material& DefaultMaterial() {
  static const Material material("RPG/Lit");
  return material;
}

const Material& DefaultSpriteMaterial() {
  static const Material material("RPG/Particles/Blended");
  return material;
}

}  // namespace

bool DrawList::BatchKey::operator==(const BatchKey& other) const {
  // Overrides are compared by value: interactable characters each have their own set, with equal contents.
  bool hasSameValues = Overrides == other.Overrides || (Overrides && other.Overrides && *Overrides == *other.Overrides);
  return Material == other.Material && Mesh == other.Mesh && FirstIndex == other.FirstIndex &&
         IndexCount == other.IndexCount && Kind == other.Kind && ReceivesShadows == other.ReceivesShadows &&
         hasSameValues;
}

void DrawList::BatchList::Add(const BatchKey& key, uint32_t object) {
  // Equal keys usually arrive consecutively, so search from the end.
  size_t index = Count;
  while (index > 0 && List[index - 1].Key != key) index--;
  if (index == 0) {
    // Takes over a leftover batch if there is one: with Count 2 and 5 stored batches, the new key
    // goes into List[2]. Clearing its objects keeps their capacity.
    if (Count == List.size()) List.emplace_back();
    index = ++Count;
    List[index - 1].Key = key;
    List[index - 1].Objects.clear();
  }
  List[index - 1].Objects.push_back(object);
}

void DrawList::Begin(const Matrix4& cameraToWorld, const Frustum& frustum) {
  _frustum = frustum;
  // The columns are the camera's right, up and forward axes and its position.
  for (int i = 0; i < 4; i++) _camera[i] = Vector3(cameraToWorld[i]);
  _opaques.Count = _casters.Count = _foreground.Count = _outlines.Count = 0;
  _transparents.clear();
  _objects.clear();
  _matrices.clear();
  _instances.clear();
  _vertexCount = 0;
}

void DrawList::Finish() {
  // Ties keep their submission order, so that rendering is deterministic.
  std::sort(_transparents.begin(), _transparents.end(), [](const Transparent& a, const Transparent& b) {
    // Distance is swapped between the sides to sort descending, Order is not: distances 5, 9, 5
    // with orders 0, 1, 2 come out as orders 1, 0, 2.
    return std::tie(b.Distance, a.Order) < std::tie(a.Distance, b.Order);
  });
}

void DrawList::AddMesh(const Mesh& mesh, const Matrix4& toWorld) {
  _matrices.push_back(toWorld);
  AddObject(mesh, TransformKind::Matrix, _matrices.size() - 1, 1);
}

void DrawList::AddMesh(const Mesh& mesh, std::span<const Matrix4> bones) {
  _matrices.insert(_matrices.end(), bones.begin(), bones.end());
  AddObject(mesh, TransformKind::Bones, _matrices.size() - bones.size(), bones.size());
}

void DrawList::AddInstances(const Mesh& mesh, std::span<const MeshInstance> instances) {
  const Bounds& box = mesh.LocalBounds();
  // The farthest corner from the y axis sets the radius: with center x 1, z 0 and extents 2 and 4,
  // it is the length of (3, 4), so 5. One reach then serves all instances, whatever their heading.
  Vector3 farthest = glm::abs(box.Center) + box.Extents;
  float radius = glm::length(Vector2(farthest.x, farthest.z));  // covers any rotation about y
  std::array<float, 6> reach = _frustum.ReachOf({{0, box.Center.y, 0}, {radius, box.Extents.y, radius}});
  size_t first = _instances.size();
  for (const MeshInstance& instance : instances)
    if (_frustum.MayIntersect(reach, instance.Position, instance.Scale)) _instances.push_back(instance);
  // If every instance was culled, the count is 0 and AddObject adds nothing.
  AddObject(mesh, TransformKind::Instances, first, _instances.size() - first);
}

void DrawList::AddObject(const Mesh& mesh, TransformKind kind, size_t first, size_t count) {
  if (mesh.Data().Indices.empty() || count == 0) return;
  uint32_t object = static_cast<uint32_t>(_objects.size());
  _objects.push_back({_state.Light, kind, static_cast<uint32_t>(first), static_cast<uint32_t>(count)});

  BatchKey key{nullptr, _state.Overrides, &mesh, 0, 0, kind, _state.ReceivesShadows};
  std::span<const Submesh> submeshes = mesh.Data().Submeshes;
  // A mesh without submeshes still gets one pass, which covers all its indices.
  for (size_t i = 0; i < std::max<size_t>(submeshes.size(), 1); i++) {
    key.FirstIndex = submeshes.empty() ? 0 : submeshes[i].First;
    key.IndexCount = submeshes.empty() ? static_cast<uint32_t>(mesh.Data().Indices.size()) : submeshes[i].Count;
    // With two materials and four submeshes, the submeshes use materials 0, 1, 1, 1.
    const Material* material =
        _state.Materials.empty() ? nullptr : _state.Materials[std::min(i, _state.Materials.size() - 1)].get();
    key.Material = material ? material : &DefaultMaterial();
    AddSubmesh(key, object);
  }
}

// Visibility and shadow casting are decided separately, so an object outside the view can still
// enter the caster list. Transparency takes precedence over the outline: a transparent submesh
// gets none.
void DrawList::AddSubmesh(const BatchKey& key, uint32_t object) {
  const ShaderState& shader = _shaders.Find(key.Material->Shader()).Source->State();
  if (_state.IsVisible) {
    if (shader.IsTransparent()) {
      AddTransparent(key).Object = object;
    } else if (_state.Outline) {
      _foreground.Add(key, object);
      BatchKey outline = key;
      outline.Material = _state.Outline;
      outline.Overrides = nullptr;
      _outlines.Add(outline, object);
    } else {
      _opaques.Add(key, object);
    }
  }
  if (!_state.CastsShadows || !shader.CastsShadows) return;
  // The index range stays in the key, so different submeshes of one mesh remain separate caster
  // batches.
  BatchKey caster = key;  // shadow casters batch regardless of material
  caster.Material = nullptr;
  caster.Overrides = nullptr;
  caster.ReceivesShadows = false;
  _casters.Add(caster, object);
}

DrawList::Transparent& DrawList::AddTransparent(const BatchKey& key) {
  // This is depth along the view direction, not straight-line distance. Submeshes of one object
  // share the center and thus tie, which leaves them in submission order.
  float distance = glm::dot(_state.Center - ViewPosition(), ViewForward());
  _transparents.push_back({key, distance, static_cast<uint32_t>(_transparents.size())});
  return _transparents.back();
}

std::span<SpriteVertex> DrawList::AddSprites(size_t count) {
  size_t first = _vertexCount;
  _vertexCount += count * 4;
  // Growing to twice the need makes reallocation rare, but it moves the vertices and so
  // invalidates earlier spans. With 8 vertices in use, 3 sprites start at vertex 8 and raise the
  // count to 20; storage that is too small grows to 40.
  if (_vertices.size() < _vertexCount) _vertices.resize(_vertexCount * 2);
  const Material* material = _state.Materials.empty() ? nullptr : _state.Materials[0].get();
  Transparent& transparent = AddTransparent({material ? material : &DefaultSpriteMaterial(), _state.Overrides});
  transparent.FirstVertex = static_cast<uint32_t>(first);
  transparent.VertexCount = static_cast<uint32_t>(count * 4);
  return {_vertices.data() + first, count * 4};
}

}  // namespace Engine
